/*
 * Runs an operation that a template names, and checks such names as templates are read. `Invoke`
 * goes from an object up through its ancestors, and on each asks `OperationOf` whether a component
 * can run it; the first that can ends the search. Reading only compares the name with the
 * registered ones.
 */
#include "kit/scene/templates/operation_call.h"

#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/template_reader.h"

namespace Ombrel::Kit {

RECORD_KEYS(OperationCall, (Operation, "call"), (Target, "target"), (Argument, "with"))

namespace {

const std::vector<const ComponentType*>& TypesWithOperations() {
    // Worked out once, at the first call, so component types must be registered by then.
    static const std::vector<const ComponentType*> all = [] {
        std::vector<const ComponentType*> types;
        for (const std::string& name : ComponentTypes::Names())
            if (const ComponentType* type = ComponentTypes::Find(name); !type->Operations.empty())
                types.push_back(type);
        return types;
    }();
    return all;
}

/// The one that its class names, or else one of a class from which that derives.
const ComponentOperation* OperationOf(const Component& component, std::string_view name) {
    const ComponentType* own = ComponentTypes::Of(component);
    if (const ComponentOperation* operation = own ? own->FindOperation(name) : nullptr) return operation;
    // The list is sorted by class name, so when several base classes name the operation, the first
    // in that order answers.
    for (const ComponentType* type : TypesWithOperations())
        if (const ComponentOperation* operation = type->FindOperation(name); operation && type->Covers(component))
            return operation;
    return nullptr;
}

/// A shared template can't know on which component its call will land, only that some component must have it.
void ComplainIfUnknown(Reader& from, std::string_view name) {
    static const std::vector<std::string> known = [] {
        std::vector<std::string> names;
        for (const ComponentType* type : TypesWithOperations())
            for (const ComponentOperation& operation : type->Operations) names.emplace_back(operation.Name);
        return names;
    }();
    if (name.empty() || std::ranges::find(known, name) != known.end()) return;
    from.Complain(UnknownName("operation", name, known));
}

}  // namespace

void OperationCall::Invoke(const SceneObject& from) const {
    // No target means `from`; a target that is set but gone means no call at all, rather than one
    // on `from`.
    if (Operation.empty() || (Target && !*Target)) return;
    // Say a button in a panel calls "Hide" and only the panel has it: the button's components are
    // tried, then the panel's. The return right after the call keeps the loop off lists that the
    // operation may have changed.
    for (const SceneObject* object = Target ? Target->Get() : &from; object; object = object->Parent()) {
        for (const auto& component : object->Components())
            if (const ComponentOperation* operation = OperationOf(*component, Operation))
                return operation->Run(*component, Argument);
    }
    Log::Error("\"{0}\" calls the operation \"{1}\", which no component around it has", from.Name(), Operation);
}

void OperationCall::ReadFrom(Reader& from) {
    *this = {};
    if (from.Kind() == ValueKind::Text) {
        Operation = from.Text();
    } else {
        RecordTypeOf<OperationCall>().Read(from, this);
    }
    ComplainIfUnknown(from, Operation);
}

Value OperationCall::ToValue() const { return RecordTypeOf<OperationCall>().Write(this); }

}  // namespace Ombrel::Kit
