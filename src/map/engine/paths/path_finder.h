// The cheapest route through a graph of points, for maps whose places are no cells.
#pragma once

#include "kit/base/geometry.h"
#include "kit/base/tasks/task.h"

namespace Ombrel::Engine {

class Node;

struct Edge {
    /// As the crow flies. Routes go by the cost alone.
    float Length = 0;
    float Cost = 0;
    const Node* ConnectedNode = nullptr;
};

class Node {
public:
    explicit Node(Vec2 position) : _position(position) {}

    Vec2 Position() const { return _position; }

    /// The cheapest first; equal ones in the order of adding.
    const std::vector<Edge>& Connections() const { return _connections; }
    /// One way only.
    void AddConnection(const Node& node, float weight);

    /// No route enters a node that is not.
    bool IsActive = true;

private:
    Vec2 _position;
    std::vector<Edge> _connections;
};

/// One search, after Dijkstra.
class GetPathTaskContainer {
public:
    GetPathTaskContainer(const Node& startNode, const Node& endNode) : _startNode(&startNode), _endNode(&endNode) {}

    void GetNavigationPath();
    /// From the start to the end; empty when the search has not got there.
    std::vector<const Node*> BuildNavigationPath() const;

private:
    struct NodeMetaData {
        std::optional<float> MinCostToStart;
        const Node* NearestToStart = nullptr;
        bool Visited = false;
    };

    void Visit(const Node& node, std::vector<const Node*>& queue);

    const Node* _startNode;
    const Node* _endNode;
    std::unordered_map<const Node*, NodeMetaData> _nodesMeta;
};

class PathFinder {
public:
    /// Searches on the thread pool, and to the end even if the task is ended. The graph must stay as it is meanwhile.
    static Task<std::vector<const Node*>> GetNavigationPath(const Node& startNode, const Node& endNode);
};

}  // namespace Ombrel::Engine
