/*
 * Lists the players who ask to join the guild and answers them in bulk. The applicants, their
 * selection marks and the select-all flag are kept in GangMemberProxy; clicks change them there
 * and ListAll paints them again. The panel's node comes with the notification that shows it, and
 * closing only hides it.
 */
#include "features/guild/panel/GangApplyMediator.h"

#include "features/guild/GangMemberProxy.h"
#include "features/guild/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

static constexpr FixedLabels::Label kGangApplyLabels[] = {
    {"txt_title", 22500542},       {"txt_name", 22500565},      {"txt_level", 22500522},
    {"txt_job", 22500273},         {"txt_fightNum", 22500274},  {"btn_allSelected/Text", 22500566},
    {"btn_refuse/Text", 22500567}, {"btn_pass/Text", 22500568},
};

GangApplyPanel::GangApplyPanel() : GangPart(kGangApplyLabels) {}

void GangApplyPanel::Fields(Binder& b) {
  // The base call binds the label texts that GangPart writes in Created, so an override must keep
  // it.
  GangPart::Fields(b);
  b.Part(shenQing_listScroll, "List/Content");
  b.Part(btn_shenQing_close, "btn_close");
  b.Part(btn_shenQing_allSelected, "btn_allSelected");
  b.Part(btn_shenQing_refuse, "btn_refuse");
  b.Part(btn_shenQing_pass, "btn_pass");
  b.Part(img_shenQing_allSelected, "btn_allSelected/img_selected");
}

GangApplyMediator::GangApplyMediator() : WindowMediator("GangApplyMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_GANG_APPLICANTS, &GangApplyMediator::Show);
  // Each of these notifications means the proxy's list may differ from the rows, so all lead to
  // the same full repaint.
  On({N::GANG_VIEW_REFRESH_APPLY_LIST, N::GANG_VIEW_REFRESH_APPLY_LIST_DATA, N::GANG_VIEW_HANDLE_APPLY_INFO_SUCCESSED,
      N::GUILD_MEMBER_REMOVED},
     &GangApplyMediator::ListAll, When::Live);
  On(N::GANG_APPLICANTS_CHANGED, &GangApplyMediator::Update, When::Active);
}

void GangApplyMediator::Show(const Ref<SceneNode>& panel) {
  // Binding depends on the result of Adopt, so that showing the panel again does not add a second
  // set of handlers.
  if (view.Adopt(panel)) Bind();
  ShowPart(view, true);
  // What the proxy already holds is painted first, and the request follows, so the panel need not
  // wait for the answer.
  ListAll();
  GangMemberProxy::Instance().RequestApplyPlayer();
}

void GangApplyMediator::Bind() {
  view->shenQing_listScroll->InitRendererList([this](DynamicInfinityItem& row) {
    const auto applicant = row.GetData<Ptr<GangMemberVO>>();
    // The mark sits on the applicant's record and not on the row, so it survives when rows are
    // painted again.
    applicant->isSelected = !applicant->isSelected;
    ListAll();
  });
  Click(view->btn_shenQing_allSelected, [this] {
    GangMemberProxy::Instance().SwitchSelectApplyAll();
    ListAll();
  });
  // False refuses and true admits. Neither click repaints, as the list follows the notifications
  // set up in the constructor.
  Click(view->btn_shenQing_refuse, [] { GangMemberProxy::Instance().RequestHandleApplyList(false); });
  Click(view->btn_shenQing_pass, [] { GangMemberProxy::Instance().RequestHandleApplyList(true); });
  Click(view->btn_shenQing_close, [this] { ShowPart(view, false); });
}

void GangApplyMediator::Update() { GangMemberProxy::Instance().UpdateApplyList(); }

void GangApplyMediator::ListAll() {
  const auto& members = GangMemberProxy::Instance();
  view->shenQing_listScroll->SetDataProvider(members.listGangApplyVo);
  view->img_shenQing_allSelected->SetActive(members.isSelectApplyAll);
}

}  // namespace G
