#pragma once

namespace Ombrel::Server {

/// Two friends and two strangers, as a server saved them that kept no profiles and knew no addresses.
inline constexpr auto TownsOfFirstVersion = R"sql(
BEGIN TRANSACTION;
CREATE TABLE accounts (
        id INTEGER PRIMARY KEY AUTOINCREMENT,
        device TEXT NOT NULL,
        is_played INTEGER NOT NULL DEFAULT 0,
        replaced_by INTEGER REFERENCES accounts ON DELETE SET NULL);
INSERT INTO "accounts" VALUES(1,'1a0a87fb02c0df9ef87700f93135cc48f25327e36a907e73445177e0e1749c10',1,NULL);
INSERT INTO "accounts" VALUES(2,'c443cd6f2cb732c569d6477a5a086b903293b153b8aecf0566b6237317cc31aa',1,NULL);
INSERT INTO "accounts" VALUES(3,'c7d293f1097b9660eafaeb2192db38541136682e2949b9773901490dfa5db769',1,NULL);
INSERT INTO "accounts" VALUES(4,'389dbbf9692b218d5d3a718f3a19047bbb59f111f8bd7f231c2e05f857a42fce',1,NULL);
CREATE TABLE friend_requests (
        asker INTEGER NOT NULL, asked INTEGER NOT NULL, time INTEGER NOT NULL, PRIMARY KEY (asker, asked));
INSERT INTO "friend_requests" VALUES(3,1,1798387586);
CREATE TABLE friend_tallies (
        player INTEGER PRIMARY KEY, gifts_taken INTEGER NOT NULL DEFAULT 0, helps_given INTEGER NOT NULL DEFAULT 0);
CREATE TABLE friendships (
        player INTEGER NOT NULL, friend INTEGER NOT NULL, since INTEGER NOT NULL, PRIMARY KEY (player, friend));
INSERT INTO "friendships" VALUES(2,1,1798387586);
INSERT INTO "friendships" VALUES(1,2,1798387586);
CREATE TABLE help_requests (
        asker INTEGER NOT NULL, location TEXT NOT NULL, unit INTEGER NOT NULL, slot INTEGER NOT NULL,
        data TEXT NOT NULL, time INTEGER NOT NULL,
        helper INTEGER NOT NULL DEFAULT 0, is_received INTEGER NOT NULL DEFAULT 0,
        PRIMARY KEY (asker, location, unit, slot));
INSERT INTO "help_requests" VALUES(2,'Main',14,0,'{"BoxId":0}',1798387586,0,0);
INSERT INTO "help_requests" VALUES(2000000001,'Main',9,0,'{"BoxId":0}',1798387586,1,0);
CREATE TABLE identities (
        id TEXT PRIMARY KEY,
        id_name TEXT NOT NULL,
        name TEXT NOT NULL,
        digest TEXT NOT NULL UNIQUE);
INSERT INTO "identities" VALUES('5512395119823806','FacebookId','Ann','09f578759c3e29a700ad98a448d78afa3d1278d42500bc6a891092cb1990b337');
CREATE TABLE identity_salt (salt TEXT NOT NULL);
INSERT INTO "identity_salt" VALUES('2d9b7b91be25e80c38e1f6e53e5195eb');
CREATE TABLE identity_tokens (
        digest TEXT NOT NULL UNIQUE,
        identity TEXT NOT NULL REFERENCES identities);
INSERT INTO "identity_tokens" VALUES('8e4d418f38f0406e07b8bbb4d1762e5a4b47a8bb503162e533a99b7a38f10686','5512395119823806');
CREATE TABLE models (
        account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
        name TEXT NOT NULL,
        json TEXT NOT NULL,
        PRIMARY KEY (account, name));
INSERT INTO "models" VALUES(1,'player','{"PlayerName":"Ann","Avatar":"avatar_fox","Level":12,"LastVisit":"2026-12-26T10:00:00Z","CurrentLanguage":"ru","FacebookId":"5512395119823806"}');
INSERT INTO "models" VALUES(1,'stock','{"Items":{"coins":5}}');
INSERT INTO "models" VALUES(2,'player','{"PlayerName":"Бен","Avatar":"avatar_fox","Level":7,"LastVisit":"2026-12-26T10:00:00Z","CurrentLanguage":"ru"}');
INSERT INTO "models" VALUES(2,'stock','{"Items":{"coins":5}}');
INSERT INTO "models" VALUES(2,'units','{"Units":[{"Id":"s_museum","InstanceId":24,"X":-31,"Y":9}]}');
INSERT INTO "models" VALUES(3,'player','{"PlayerName":"‮evE","Avatar":"avatar_fox","Level":3,"LastVisit":"2026-12-26T10:00:00Z","CurrentLanguage":"ru"}');
INSERT INTO "models" VALUES(3,'stock','{"Items":{"coins":5}}');
INSERT INTO "models" VALUES(4,'player','{"PlayerName":"  ","Avatar":"avatar_fox","Level":2,"LastVisit":"2026-12-26T10:00:00Z","CurrentLanguage":"ru"}');
INSERT INTO "models" VALUES(4,'stock','{"Items":{"coins":5}}');
CREATE TABLE passwords (
        account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
        digest TEXT NOT NULL,
        PRIMARY KEY (account, digest));
INSERT INTO "passwords" VALUES(1,'95d967dcff57953111d00f81479a6b5153cfd55c4833a94c91c54e808916c489');
INSERT INTO "passwords" VALUES(2,'1f165205cec3283b73c92f252095bc06dad951a6f4cea5848f521c2bc45a3513');
INSERT INTO "passwords" VALUES(3,'efd19f423d06da80acb4eef448077fa231626517a762437ee2c42bd5d70473e4');
INSERT INTO "passwords" VALUES(4,'59c99573f617aa8ed8c192f02b1a5bf89c4591bfe53d931bb0c2176c8e293b10');
CREATE TABLE proven_identities (
        identity TEXT NOT NULL REFERENCES identities,
        account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
        PRIMARY KEY (identity, account));
INSERT INTO "proven_identities" VALUES('5512395119823806',1);
CREATE TABLE rating_members (
        room INTEGER NOT NULL, player INTEGER NOT NULL, points INTEGER NOT NULL DEFAULT 0,
        is_taken INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (room, player));
CREATE TABLE rating_results (
        room INTEGER NOT NULL, player INTEGER NOT NULL, place INTEGER NOT NULL, PRIMARY KEY (room, player));
CREATE TABLE rating_rooms (
        id INTEGER PRIMARY KEY, calendar INTEGER NOT NULL, event INTEGER NOT NULL, level INTEGER NOT NULL,
        is_announced INTEGER NOT NULL DEFAULT 0);
CREATE TABLE sent_gifts (
        giver INTEGER NOT NULL, receiver INTEGER NOT NULL, time INTEGER NOT NULL);
INSERT INTO "sent_gifts" VALUES(1,2,1798387586);
CREATE TABLE top_points (
        top TEXT NOT NULL, cycle INTEGER NOT NULL, player INTEGER NOT NULL, points INTEGER NOT NULL,
        PRIMARY KEY (top, cycle, player));
INSERT INTO "top_points" VALUES('good_neighbours',3,1,7);
CREATE TABLE waiting_gifts (
        id INTEGER PRIMARY KEY, giver INTEGER NOT NULL, receiver INTEGER NOT NULL, time INTEGER NOT NULL);
INSERT INTO "waiting_gifts" VALUES(1,1,2,1798387586);
CREATE INDEX accounts_by_device ON accounts (device);
CREATE INDEX rating_rooms_by_calendar ON rating_rooms (calendar);
CREATE INDEX rating_members_by_player ON rating_members (player);
CREATE INDEX friend_requests_by_asked ON friend_requests (asked);
CREATE INDEX waiting_gifts_by_receiver ON waiting_gifts (receiver);
CREATE INDEX sent_gifts_by_giver ON sent_gifts (giver);
COMMIT;
)sql";

}  // namespace Ombrel::Server
