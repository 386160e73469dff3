#pragma once

#include "net/wire/ByteArray.h"

namespace G {
struct TitleVo;
}

namespace Message {

// What the server tells of titles: the player's own, and those that others wear.
class TitleMessage {
 public:
  static void getRoleTitles(G::ByteArray& command);
  static void getRoleNewTitle(G::ByteArray& command);
  static void checkIn(G::ByteArray& command);

 private:
  // With neither flag the title was put on or taken off.
  struct Change {
    Ptr<G::TitleVo> title;
    bool added, removed;
    int wornId;  // afterwards

    bool TellsWorn() const;  // else the role wears what it wore
  };

  static Ptr<G::TitleVo> ReadGrant(G::ByteArray& command);
  static void ChangeOwn(const Change& change);
  static void ShowOnHero(const Change& change);
  static void ShowOnOther(const Change& change);
};

}  // namespace Message
