/*
 * Works out an action's state from its start and duration, and describes the action as text.
 */
#include "state/engine/offers/action_private_scheme.h"

namespace Ombrel::Engine {

ActiveActionStates ActionPrivateScheme::GetState(DateTime time, bool updateLastState) {
    ActiveActionStates state = ActiveActionStates::InAction;
    // The start is inside the run, the end is not: from 100 for 50 seconds, 99 is pending, 149 in
    // action, 150 over.
    if (time < StartDate)
        state = ActiveActionStates::Pending;
    else if (time >= EndDate())
        state = ActiveActionStates::None;

    if (updateLastState) LastState = state;
    return state;
}

std::string ActionPrivateScheme::ToText() const {
    return Format("[Id: {0}, Periodicity: {1},  BelongsCyclicGroup: {2} StartDate: {3}, EndDate: {4}, Duration: {5}]",
                  Id, Periodicity, BelongsCyclicGroup, StartDate.ToText(), EndDate().ToText(), Duration);
}

}  // namespace Ombrel::Engine
