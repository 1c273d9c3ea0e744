/*
 * Keeps each node's edges sorted by cost and searches them for the cheapest route on the thread
 * pool. The search fills a table of costs and predecessors, from which the route is then read
 * backwards.
 */
#include "map/engine/paths/path_finder.h"

#include "kit/base/tasks/on_pool.h"

namespace Ombrel::Engine {

void Node::AddConnection(const Node& node, float weight) {
    const auto place = std::ranges::upper_bound(_connections, weight, {}, &Edge::Cost);
    _connections.insert(place, {(node._position - _position).Length(), weight, &node});
}

// A visited node is never revised, so the costs must not be negative. Whether the start is active
// is not asked.
void GetPathTaskContainer::GetNavigationPath() {
    _nodesMeta[_startNode].MinCostToStart = 0;
    std::vector<const Node*> queue{_startNode};
    while (!queue.empty()) {
        std::ranges::stable_sort(queue, {}, [this](const Node* node) { return *_nodesMeta.at(node).MinCostToStart; });
        const Node* nearest = queue.front();
        queue.erase(queue.begin());
        Visit(*nearest, queue);
        if (nearest == _endNode) return;
    }
}

void GetPathTaskContainer::Visit(const Node& node, std::vector<const Node*>& queue) {
    NodeMetaData& here = _nodesMeta[&node];
    here.Visited = true;
    for (const Edge& edge : node.Connections()) {
        // Skipped before the table is touched, so that an entry there means the node was reached;
        // `BuildNavigationPath` relies on this.
        if (!edge.ConnectedNode->IsActive) continue;
        NodeMetaData& there = _nodesMeta[edge.ConnectedNode];
        const float cost = *here.MinCostToStart + edge.Cost;
        if (there.Visited || (there.MinCostToStart && cost >= *there.MinCostToStart)) continue;

        // Has to come before the cost is set, since a missing cost marks a node not yet queued.
        // One queued at 5 and then reached at 3 keeps its single place.
        if (!there.MinCostToStart) queue.push_back(edge.ConnectedNode);
        there.MinCostToStart = cost;
        there.NearestToStart = &node;
    }
}

std::vector<const Node*> GetPathTaskContainer::BuildNavigationPath() const {
    if (!_nodesMeta.contains(_endNode)) return {};
    std::vector<const Node*> route;
    for (const Node* node = _endNode; node; node = _nodesMeta.at(node).NearestToStart) route.push_back(node);
    std::ranges::reverse(route);
    return route;
}

Task<std::vector<const Node*>> PathFinder::GetNavigationPath(const Node& startNode, const Node& endNode) {
    return OnPool([search = GetPathTaskContainer(startNode, endNode)]() mutable {
        search.GetNavigationPath();
        return search.BuildNavigationPath();
    });
}

}  // namespace Ombrel::Engine
