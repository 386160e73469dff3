/*
 * Lets a player choose a new position for the guild member selected in GangMemberProxy. A click on
 * a position only stores it as SelectedPosition in that proxy and repaints the choices; nothing is
 * sent until the choice is confirmed. ConfirmPosition then compares the player's own position, the
 * member's present one and the wanted one, and ends in Appoint, a question, a tip or a closed
 * panel.
 */
#include "features/guild/panel/GangPositionMediator.h"

#include "config/StaticGroup.h"
#include "config/records/GuildPowerPo.h"
#include "features/guild/GangMemberProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/OwnNotes.h"
#include "features/guild/widgets/GangEntries.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"

namespace G {

// Each position has its caption twice, on the button and on the selected image, so a changed text
// id must be changed in both rows.
static constexpr FixedLabels::Label kGangPositionLabels[] = {
    {"txt_title", 22500552},
    {"btn_ok/Text", 22500572},
    {"Positions/1/btn_onClick/Text", 22500495, "", " "},
    {"Positions/1/img_selected/Text", 22500495, "", " "},
    {"Positions/2/btn_onClick/Text", 22500561, "", " "},
    {"Positions/2/img_selected/Text", 22500561, "", " "},
    {"Positions/3/btn_onClick/Text", 22500562, "", " "},
    {"Positions/3/img_selected/Text", 22500562, "", " "},
    {"Positions/4/btn_onClick/Text", 22500563, "", " "},
    {"Positions/4/img_selected/Text", 22500563, "", " "},
};

GangPositionPanel::GangPositionPanel() : GangPart(kGangPositionLabels) {}

void GangPositionPanel::Fields(Binder& b) {
  GangPart::Fields(b);
  // The list runs upwards from GANG_LEADER, and Bind numbers the choices from the same start. The
  // ids would be wrong if one of the two began elsewhere.
  b.Parts(zhiWeiList, "Positions/{0}", GangPosition::GANG_LEADER, GangPosition::MEMBER);
  b.Part(btn_zhiWei_close, "btn_close");
  b.Part(btn_zhiWei_ok, "btn_ok");
}

GangPositionMediator::GangPositionMediator() : WindowMediator("GangPositionMediator") {
  On(NotificationConstant::SHOW_GANG_POSITIONS, &GangPositionMediator::Show);
}

void GangPositionMediator::Show(const Ref<SceneNode>& panel) {
  if (view.Adopt(panel)) Bind();
  ShowPart(view, true);
  refreshZhiWeiList();
}

void GangPositionMediator::Bind() {
  for (int position = GangPosition::GANG_LEADER; const auto& choice : view->zhiWeiList) {
    choice->id = position++;
    // The id is captured by value, because the loop's own variables are gone when the click comes.
    Click(choice->btn_onClick, [this, id = choice->id] {
      GangMemberProxy::Instance().SelectedPosition = id;
      refreshZhiWeiList();
    });
  }
  Click(view->btn_zhiWei_ok, [this] { ConfirmPosition(); });
  Click(view->btn_zhiWei_close, [this] { Hide(); });
}

void GangPositionMediator::refreshZhiWeiList() {
  using enum GangPositionSetState;
  const int own = GangPowerProxy::Instance().heroPosition;
  for (const auto& choice : view->zhiWeiList) {
    // The leader may choose any position, others only those below their own. For own position 2,
    // choices 1 and 2 are closed and 3 is open.
    const bool allowed = own == GangPosition::GANG_LEADER || own < choice->id;
    const bool selected = choice->id == GangMemberProxy::Instance().SelectedPosition;
    // A forbidden choice shows as CantSelect even when it is the selected one, such as the
    // member's present position.
    choice->SetState(!allowed ? CantSelect : selected ? BeSelected : NotSelected);
  }
}

// A smaller position ranks higher.
void GangPositionMediator::ConfirmPosition() {
  const auto& members = GangMemberProxy::Instance();
  const auto& rights = GangPowerProxy::Instance();
  const auto refuse = [this](int tip) {
    Tip(tip);
    Hide();
  };
  // The member is looked up again by role id, since the guild's members may have changed while the
  // panel was open.
  const auto* member = members.dicGangMembers.Find(members.SelectedRoleId);
  if (!member) return refuse(70002040);
  const int own = rights.heroPosition, present = (*member)->position, wanted = members.SelectedPosition;
  // An unchanged position closes the panel without a tip, which is why this precedes the check of
  // the right.
  if (present == wanted) return Hide();
  if (!rights.HavePowerHero(GangPowerProxy::POWER_SET_POSITION)) return refuse(22500598);
  // The leader gives the leadership away. This skips the count of holders, which would find the
  // leader still in the place, and Appoint runs only from the question's callback.
  if (own == GangPosition::GANG_LEADER && wanted == own) {
    return AskFirst(Localized(22500026), Localized(22500600), [this] { Appoint(); });
  }
  // Nobody can move a member of equal or higher rank. With own position 2, a member at 2 is
  // refused and one at 3 may be moved.
  if (present <= own) return refuse(70002041);
  // The wanted position must also lie below the player's own. Otherwise the tip appears and the
  // panel stays open for another choice.
  if (wanted > own) return AppointIfVacant();
  Tip(70002042);
  refreshZhiWeiList();
}

// Of a position that the table lacks the server is the judge.
void GangPositionMediator::AppointIfVacant() {
  const auto& members = GangMemberProxy::Instance();
  const auto position = G::Find<GuildPowerPo>(members.SelectedPosition);
  const auto holders = std::ranges::count(members.dicGangMembers, members.SelectedPosition,
                                          [](const auto& entry) { return entry.second->position; });
  // The moved member is not among the holders, because an unchanged position has already returned.
  // With maxNum 2, one holder leaves room and two do not.
  if (position && holders >= position->maxNum) return Tip(70002039, position->name());
  Appoint();
}

void GangPositionMediator::Appoint() {
  GangMemberProxy::Instance().SetSelectedGangMemeberPosition();
  Hide();
}

void GangPositionMediator::Hide() {
  // Appoint may come from the question's callback, when the view may no longer be there.
  if (view) ShowPart(view, false);
}

}  // namespace G
