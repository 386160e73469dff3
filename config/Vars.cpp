/*
 * Gives a school's localized name by id; 0 means no school and skips the lookup.
 */
#include "config/Vars.h"

#include "config/records/SchoolPo.h"

namespace G {

std::string Vars::GetSchoolName(int id) {
  const auto school = id == 0 ? Row<SchoolPo>() : Find<SchoolPo>(id);
  return school ? school->name().Text() : "";
}

}  // namespace G
