#include "features/friends/SwornProxy.h"

#include "framework/Facade.h"
#include "util/Lists.h"

namespace G {

bool SwornProxy::IsSworn(std::int64_t roleid) {
  return std::ranges::any_of(ValuesOf(Facade::Proxy<SwornProxy>()->Dic_GroupID_SwornData), [roleid](const auto& group) {
    const auto& members = group->List_RoleID_Index;
    return std::ranges::find(members, roleid, &SwornData::Member::roleId) != members.end();
  });
}

}  // namespace G
