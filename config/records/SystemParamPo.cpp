/*
 * Looks up global parameters by id and gives them as text or as one number out of a list.
 */
#include "config/records/SystemParamPo.h"

#include "util/Text.h"

namespace G {

Str Param(int id) {
  const auto parameter = Find<SystemParamPo>(id);
  return parameter ? Str(parameter->param) : Str();
}

int ParamInt(int id, int field, int missing) {
  const auto parameter = Find<SystemParamPo>(id);
  if (!parameter) return missing;
  int place = 0;
  std::optional<int> number;
  text::EachPiece(parameter->param.Text(), '|', [&](std::string_view piece) {
    // With "5|8|9" and field 1, place counts 0, 1, 2 and only 8 is parsed; a field past the end
    // leaves number empty, so missing is returned.
    if (place++ == field) number = text::TryInt(piece);
  });
  return number.value_or(missing);
}

}  // namespace G
