/*
 * Passes the role screens' requests on to UserProxy, picking the call by the note's name.
 */
#include "login/RoleCreateOrDeleteCommond.h"

#include "login/OwnNotes.h"
#include "login/UserPersistentData.h"
#include "login/UserProxy.h"

namespace G {

void RoleCreateOrDeleteCommond::Execute(const Note& note) {
  // The name is tested before the body is read, because the two notes carry different types.
  if (note.name == NotificationConstant::DELETE_ROLE) return UserProxy::DeleteRole(note.body.As<std::int64_t>());
  const auto role = note.body.As<Ptr<CreateRoleDataVO>>();
  UserProxy::CreateRole(role->userId, role->roleName, role->clan, role->gender, role->faceId,
                        UserPersistentData::GetOrNew()->strAccountName);
}

}  // namespace G
