/*
 * Declares the handlers that take in the server's answers on accounts and roles, each reading its
 * fields from the byte array that it is given. All of them are static and the struct holds no
 * data, so what must last between two answers is kept elsewhere.
 */
#pragma once

#include "net/wire/ByteArray.h"

namespace G {
struct RoleBriefVO;
}

// What the game server answers about the account and its roles.
namespace Message {

struct UserMessage {
  static void CreateAndCheckUserAccount(G::ByteArray& command);
  static void LoginQueue(G::ByteArray& command);
  // This answer is read by the same code as the account check, so a change to the fields that
  // CreateAndCheckUserAccount reads applies to both.
  static void loginHavisto(G::ByteArray& command) { CreateAndCheckUserAccount(command); }
  static void CreateRole(G::ByteArray& command);
  static void DeleteRole(G::ByteArray& command);
  static void indulge(G::ByteArray& command);
  static void RoleLogin(G::ByteArray& command);
  static void RoleLegal(G::ByteArray& command);
  static void RoleLogout(G::ByteArray& command);
  static void reName(G::ByteArray& command);
  static void CMD_ROLE_ITEM_RENAME(G::ByteArray& command);
  static void CMD_GIFTBAG_NUM(G::ByteArray& command);

  static void UserShowLogin();

 private:
  static std::vector<G::Ptr<G::RoleBriefVO>> ReadRoles(G::ByteArray& command);
  static void BackToLogin(int reason);
  static void Accept(int userId, std::vector<G::Ptr<G::RoleBriefVO>> roles);
  static void Refuse(int result, bool asked);
  static void ChooseRole();
  static void Rename(const std::string& name);
};

}  // namespace Message
