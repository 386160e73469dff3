/*
 * Fills the rows of two arena lists, the ranking of roles and the rewards by place. Both kinds of
 * row get a list whose entry 0 is the row's number, used as the node's name, and whose entry 1 is
 * the record to show. A ranking row first picks one of two layouts by rank and then fills the
 * parts they share; an award row turns its limits into a text and its reward into an icon and an
 * amount.
 */
#include "features/pvp/arena/ArenaRankItems.h"

#include "config/helpers/StringUtil.h"
#include "config/records/ChallengePo.h"
#include "config/records/ChallengeRewardPo.h"
#include "features/friends/FriendNotes.h"
#include "features/items/widgets/ItemLook.h"
#include "features/pvp/arena/ArenaLook.h"
#include "framework/Note.h"
#include "net/messages/Pvp.h"
#include "ui/Widgets.h"

namespace G {

void ArenaRankLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(panel123, "123Show");
  b.Parts(ranks, "123Show/Rank/{0}", 1, 3);
  b.Part(imgLevel, "123Show/Level/imgLevel");
  b.Part(imgStar, "123Show/Level/imgStar");
  b.Part(imgHeadFrame, "123Show/HeadRoot/HeadBg");
  b.Part(btnHead, "123Show/HeadRoot/HeadBg");
  b.Part(imghead, "123Show/HeadRoot/Circle/Head");
  b.Part(imgLv, "123Show/HeadRoot/LvBG");
  b.Part(txtLv, "123Show/HeadRoot/Text");
  b.Part(panel4more, "4MoreShow");
  b.Part(txtRank4More, "4MoreShow/4more");
  b.Part(txtLevelName, "4MoreShow/txtLevel");
  b.Part(txtName, "BothShow/txtName");
  b.Part(txtPoint, "BothShow/txtPoint");
}

void ArenaRankLoopItem::ScrollCellContent(const List<Any>& obj) {
  const auto role = obj.at(1).As<msg::ChallengeRankMsg>();
  const auto grade = ArenaLook::GradeOf(role.score);
  // The id is copied into the handler, as the role itself is local to this call and a click comes
  // later.
  const auto openMenu = [id = role.roleId] {
    NoteSender::SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_SHOW, id);
  };
  // There are three medals, so rank 3 still gets the tall row and rank 4 the low one.
  const bool hasMedal = role.rank <= std::ssize(ranks);
  Node().SetName(std::to_string(obj.at(0).As<int>()));
  SetLayout(hasMedal);
  if (hasMedal) {
    // Every medal is set, not just the matching one, so that a row filled before doesn't keep its
    // old medal. Rank 2 shows the entry at index 1 and hides the other two.
    for (int i = 0; i < std::ssize(ranks); ++i) ShowPart(ranks.at(i), role.rank == i + 1);
    ArenaLook::Badge(imgLevel, imgStar, *grade);
    imgHeadFrame->SetSprite("CareerProfile", "touxiang_bg3");
    imghead->SetSprite("CareerProfile", Format("clan_{0}", role.clan), true);
    Click(btnHead, openMenu);
    HideParts(imgLv, txtLv);
  } else {
    txtRank4More->SetText(std::to_string(role.rank));
    txtLevelName->SetText(grade->name());
  }
  txtName->SetText(role.name);
  Click(txtName, openMenu);
  txtPoint->SetText(std::to_string(role.score));
}

// Height and panels change together: 90 with the medal panel, 60 with the plain one. Both panels
// are set on each call, so a row can go from either kind to the other.
void ArenaRankLoopItem::SetLayout(bool tall) {
  Node().Rect()->SetSizeDelta({890, tall ? 90.0f : 60.0f});
  panel123->SetActive(tall);
  panel4more->SetActive(!tall);
}

void ArenaRankAwardLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(txt_rank, "Rank");
  b.Part(img_award, "Image");
  b.Part(txt_award, "Award");
}

void ArenaRankAwardLoopItem::ScrollCellContent(const List<Any>& obj) {
  const auto band = obj.at(1).As<Row<ChallengeRewardPo>>();
  const auto reward = StringUtil::GetIdNumberVoOften1(band->seasonReward);
  Node().SetName(std::to_string(obj.at(0).As<int>()));
  // A band from 4 to 10 reads "4-10" and one from 1 to 1 reads "1". With min above max, say 101
  // and 0, only "101" is written and the other sentence is chosen for it.
  const std::string places = Format(band->min < band->max ? "{0}-{1}" : "{0}", band->min, band->max);
  Localize(txt_rank, band->min > band->max ? OUT_RANK_STR : RANK_STR, places);
  ItemIcon(img_award, reward->id);
  txt_award->SetText(std::to_string(reward->num));
}

}  // namespace G
