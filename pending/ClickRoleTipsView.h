/*
 * A view with a fixed template path and two callbacks; ResetValue ignores the characters it is
 * given.
 */
#pragma once

#include "ui/BaseUIView.h"

namespace G {

struct CharacterVo;

struct ClickRoleTipsView : BaseUIView {
  static constexpr char kTemplate[] = "Template/RoleOperation/ClickRoleTipsView";
  void ResetValue(const List<Ptr<CharacterVo>>& /*characters*/) {}
  // Empty until set, and calling an empty std::function throws.
  std::function<void(std::int64_t roleId, const std::string& source)> m_actShowRoleView;
  std::function<void(const Ptr<CharacterVo>&)> m_actFindNpc;
};

}  // namespace G
