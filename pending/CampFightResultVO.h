/*
 * A plain value with a type, a name, a clan and a gender.
 */
#pragma once

#include <string>

namespace G {

struct CampFightResultVO {
  int m_Type = 0;
  std::string m_Name;
  int m_Clan = 0, m_Gender = 0;
};

}  // namespace G
