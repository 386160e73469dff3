#pragma once

#include <string>

namespace G {

// A kill between the player and another role. Its banner has the killer on the left.
struct CampFightResultVO {
  static constexpr int kWasKilled = 0, kKilled = 1, kHelped = 2;

  int m_Type = 0;
  std::string m_Name;  // the other role's, like what follows
  int m_Clan = 0, m_Gender = 0;

  static int GetSelfCamp();
  static int GetOtherCamp() { return GetSelfCamp() == 1 ? 2 : 1; }
  static int GetSelfCareer();
  int GetOtherCareer() const { return m_Clan; }

  // These raise for an unknown type.
  int GetLeftHeadClan() const { return IsPlayerVictim() ? GetOtherCareer() : GetSelfCareer(); }
  int GetRightHeadClan() const { return IsPlayerVictim() ? GetSelfCareer() : GetOtherCareer(); }
  std::string ToString() const;

 private:
  bool IsPlayerVictim() const;
};

}  // namespace G
