/*
 * Holds the rules behind the friend records: which band a friendliness falls into, how lists are
 * searched and edited by role id, and how a status maps to the source of the action menu.
 */
#include "features/friends/FriendVO.h"

#include <algorithm>

#include "ui/helpers/Localized.h"
#include "util/Lists.h"

namespace G {

namespace {

struct FriendlinessBand {
  int below, textId;
};

// Must stay ascending, since the first bound above the value wins. The bound is exclusive: 999 is
// in the first band, 1000 in the second.
constexpr FriendlinessBand kFriendlinessBands[] = {
    {1000, 21800641}, {2000, 21800642}, {4500, 21800643}, {9000, 21800644}, {27000, 21800645}};
constexpr FriendlinessBand kHighestFriendliness{27000, 21800646};

FriendlinessBand FriendlinessBandOf(int friendly) {
  for (const auto& band : kFriendlinessBands) {
    if (friendly < band.below) return band;
  }
  return kHighestFriendliness;
}

}  // namespace

std::string FriendVO::SexName(int sex) {
  constexpr int kTexts[] = {21800638, 21800639, 21800640};
  if (sex < 0 || sex >= std::ssize(kTexts)) throw Fault(Fault::Kind::Range, "Wrong type of sex ! (sex)");
  return Localized(kTexts[sex]);
}

std::string FriendVO::M_FriendLy() const { return Localized(FriendlinessBandOf(friendly).textId); }

// The row counts from zero, not from the band's start: with 5 hearts 2250 lies below 4500, each
// heart is worth 900, and the result is 2.5. From 27000 on the clamp keeps the row full.
float FriendVO::Hearts(int count) const {
  if (count < 1) return 0;
  const int each = FriendlinessBandOf(friendly).below / count;
  return std::clamp(static_cast<float>(friendly) / static_cast<float>(each), 0.f, static_cast<float>(count));
}

Ptr<FriendVO> FindFriend(const FriendList& list, std::int64_t id) {
  return FirstWhere(list, [id](const auto& fv) { return fv->id == id; });
}

// Swaps the pointer in this list only; other lists keep the record they hold.
bool ReplaceFriend(FriendList& list, const Ptr<FriendVO>& fv) {
  const auto place = std::ranges::find(list, fv->id, &FriendVO::id);
  if (place == list.end()) return false;
  *place = fv;
  return true;
}

bool RemoveFriend(FriendList& list, std::int64_t id) {
  return std::erase_if(list, [id](const auto& fv) { return fv->id == id; }) > 0;
}

bool FriendGroupVO::Lists(std::int64_t roleId) const { return std::ranges::find(FriendsId, roleId) != FriendsId.end(); }

// Both vectors change together so that ids and records stay in step. Inside this struct FriendVO
// is the member list, hence G::FriendVO for the type.
void FriendGroupVO::PutFirst(const Ptr<G::FriendVO>& fv) {
  FriendsId.insert(FriendsId.begin(), fv->id);
  FriendVO.insert(FriendVO.begin(), fv);
}

void FriendGroupVO::Remove(std::int64_t roleId) {
  std::erase(FriendsId, roleId);
  RemoveFriend(FriendVO, roleId);
}

// Own groups use their id as status, so a value such as 7 ends in the default case.
OperationSource FriendSource::FriendSourceType() const {
  switch (status) {
    case FriendStatus::kNone:
      return OperationSource::Normal;
    case FriendStatus::kFriend:
      return OperationSource::Friend;
    case FriendStatus::kBlack:
      return OperationSource::Black;
    default:
      return OperationSource::FriendGroup;
  }
}

}  // namespace G
