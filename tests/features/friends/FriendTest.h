/*
 * Gives the friend tests a player who may use the feature, along with builders for the server's
 * friend messages. Relations are written field by field, so the order in Relation has to match
 * what the client reads.
 */
#pragma once

#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/OwnNotes.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"

namespace G::friendtest {

namespace N = NotificationConstant;
using Byte = std::uint8_t;
using Short = std::int16_t;
using Id = std::int64_t;
using Ids = std::vector<Id>;

// Status 1 is a plain friend and 2 a blacklisted role. A group's id, such as 11, places the friend
// in that group.
struct TestFriend {
  Id id = 8;
  int status = 1, online = 1, friendly = 1500;
};

// Commands stand as numbers here: the server knows them by nothing else.
class FriendTest : public GameTest {
 protected:
  FriendTest() {
    GiveRole({.level = 40});
    OpenFeatures({5275, 5277});
  }

  static FriendFunctionProxy& Friends() { return *FriendFunctionProxy::Instance(); }
  static std::string NameOf(Id id) { return Format("侠客{0}", id); }
  static ByteArray Relation(const TestFriend& fv) {
    return Bytes(fv.id, NameOf(fv.id), Varint{33}, "青城", Varint{2}, Varint{fv.friendly}, Varint{fv.status},
                 Varint{fv.online}, Varint{4}, Varint{5});
  }
  // Sends the friends first and the groups after them, as the groups name friends by id.
  static void GiveRelations(const std::vector<TestFriend>& relations, const std::vector<ByteArray>& groups = {}) {
    std::vector<ByteArray> records;
    for (const auto& fv : relations) records.push_back(Relation(fv));
    Receive(ProtocolOut::CMD_FRIEND_INFO, static_cast<Short>(records.size()), records);
    Receive(ProtocolOut::CMD_FRIEND_GROUP_INFO, static_cast<Short>(groups.size()), groups);
  }
  static Ids IdsOf(const FriendList& list) {
    Ids ids;
    for (const auto& fv : list) ids.push_back(fv->id);
    return ids;
  }
  // The box gets half a second to come up before its button is pressed.
  static void Agree() {
    Run(0.5f);
    Press(View<MessageBoxView>()->btnOk);
  }
};

}  // namespace G::friendtest
