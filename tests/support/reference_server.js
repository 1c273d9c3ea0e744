// The peer of the network tests: Node's HTTP server with the reference implementation of Socket.IO.
// node reference_server.js [CERTIFICATE KEY] listens on a free loopback port and prints it.

const fs = require("fs");
const { Server } = require("socket.io");

const [certificate, key] = process.argv.slice(2);

function serve(request, response) {
    let body = "";
    request.setEncoding("utf8").on("data", (piece) => (body += piece));
    request.on("end", () => {
        if (request.url === "/silent") return;
        if (request.url === "/moved") return response.writeHead(307, { Location: "/echo" }).end();
        if (request.url === "/refused") return response.writeHead(503).end("busy");
        if (request.url === "/half")
            return response.writeHead(200, { "Content-Length": 100 }).write("{", () => response.destroy());
        response.writeHead(200, { "X-Time": "17" });
        response.end(JSON.stringify({ method: request.method, headers: request.headers, body }));
    });
}

const http = certificate
    ? require("https").createServer({ cert: fs.readFileSync(certificate), key: fs.readFileSync(key) }, serve)
    : require("http").createServer(serve);

new Server(http, { transports: ["websocket"], pingInterval: 50, pingTimeout: 60000 }).on("connection", (socket) => {
    const { authorization, "session-id": session } = socket.handshake.headers;
    const answer = ({ EventName, ReqId }, Result, Error = 0) => socket.emit(EventName, { EventName, ReqId, Error, Result });
    const isExpired = authorization === "expired";

    socket.on("Echo", (request) => answer(request, request.Data, isExpired ? 403 : 0));
    socket.on("Headers", (request) => answer(request, { authorization, session }));
    socket.on("PushToMe", (request) => {
        socket.emit("Pushed", request.Data);
        answer(request, true);
    });
    socket.on("AfterThreePings", (request) => {
        let pongs = 0;
        socket.conn.on("heartbeat", () => ++pongs === 3 && answer(request, pongs));
    });

    // Each of these ends the first connection that asks, in its own way, and answers on the next.
    const endings = { Cut: () => socket.conn.transport.socket.terminate(), Dismiss: () => socket.disconnect() };
    for (const [name, end] of Object.entries(endings))
        socket.on(name, (request) => (unusedEndings.delete(name) ? end() : answer(request, request.ReqId)));
});

const unusedEndings = new Set(["Cut", "Dismiss"]);

http.listen(0, "127.0.0.1", () => console.log(http.address().port));
