/*
 * Builds the messages for a value that can't be read as asked, and throws them as Cast or Range
 * faults.
 */
#include "engine/core/Any.h"

namespace engine {

void Any::RaiseKind(std::string_view wanted) const {
  // In the order of the variant's alternatives, as index() picks the name.
  static constexpr const char* kinds[] = {"none", "bool", "integer", "real", "text", "object", "value"};
  std::string held = kinds[value_.index()];
  if (auto* box = std::get_if<Box>(&value_))
    held = (box->holder == Holder::List ? "list of " : "") + NameOf(*box->type);
  if (auto* ref = std::get_if<Ref<Object>>(&value_); ref && *ref) held = NameOf(typeid(**ref));
  throw Fault(Fault::Kind::Cast, "value of kind " + held + " read as " + std::string(wanted));
}

void Any::RaiseRange(std::int64_t value) {
  throw Fault(Fault::Kind::Range, "integer " + std::to_string(value) + " does not fit");
}

}  // namespace engine
