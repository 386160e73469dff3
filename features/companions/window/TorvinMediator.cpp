/*
 * Drives the companions' main window with its nine tabs, and the small window that presents a
 * companion gained from an item. TorvinProxy holds the records and the chosen one, curTorvinVO;
 * buttons send requests, and notifications lead back to Refresh, which redraws the open tab from
 * the model. Records may be replaced when the list is fetched again, so the chosen companion is
 * looked up anew by id. Refresh and Choose call each other: Refresh picks the first companion if
 * the chosen one is missing, and Choose redraws.
 */
#include "features/companions/window/TorvinMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/HeroPo.h"
#include "config/records/HeroSkillPo.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/TextureImage.h"
#include "engine/widgets/Toggle.h"
#include "features/companions/CompanionNotes.h"
#include "features/companions/OwnNotes.h"
#include "features/companions/QTRecruitProxy.h"
#include "features/companions/TorvinDaoProxy.h"
#include "features/companions/TorvinGrowth.h"
#include "features/companions/window/TorvinPages.h"
#include "features/companions/window/TorvinRecruitPage.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemLook.h"
#include "net/ReconnectProxy.h"
#include "ui/Widgets.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/input/HotKey.h"
#include "ui/tabs/TabToggles.h"
#include "util/Lists.h"
#include "util/MaskWord.h"
#include "util/RateGate.h"
#include "util/Text.h"

namespace G {

static void ShowTorvinHead(const Ref<Image>& icon, const Ref<Image>& frame, const HeroPo& po) {
  ShowSprite(icon, "TorvinHead", std::string(po.icon.Text()));
  ShowSprite(frame, ItemQualityUtil::kFrameAtlas, ItemQualityUtil::FrameSprite(po.quality));
}

// Renders the model into a 400 by 400 texture for the picture. The camera is orthographic, so the
// figure's size follows from `size` and not from its distance. Both windows use this.
static void ShowTorvinFigure(const Ref<TextureImage>& picture, int model) {
  constexpr Vector2 kSize{400, 400};
  const CameraSettingParams camera{
      .mode = CameraSettingParams::kOrthographic, .size = 1.2f, .LocalPosition = {0, 1, 4}};
  RenderTextureKit::GetInstance()->SetQTRoleRenderTexture(kSize, model, camera, {}, picture);
}

void TorvinRow::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(button, "");
  b.Part(frame, "Frame");
  b.Part(icon, "Icon");
  b.Part(name, "Name");
  b.Part(vacant, "Vacant");
  b.Part(level, "Level");
  b.Part(power, "Power");
  b.Part(state, "State");
  b.Part(select, "Select");
  b.Part(redPoint, "RedPoint");
}

// Fills a cell from the record at position 1 of the content. Empty places of the bag come as
// records with id 0, so texts and parts are also set for them; a reused cell would otherwise keep
// the look of the companion it showed before.
void TorvinRow::ScrollCellContent(const List<Any>& content) {
  const auto hero = content.at(1).As<Ptr<TorvinVO>>();
  const auto po = hero->Po();
  const auto chosen = TorvinProxy::Instance()->curTorvinVO;
  const bool taken = hero->id > 0;
  for (const auto& part : {icon, frame}) ShowPart(part, taken && po);
  if (taken && po) ShowTorvinHead(icon, frame, *po);
  vacant->SetActive(!taken);
  name->SetText(taken ? TorvinTitle(*hero) : "");
  level->SetText(taken ? Format("{0}级", hero->lv) : "");
  power->SetText(taken ? std::to_string(hero->power) : "");
  // Fighting takes precedence: a companion that is also in the line-up shows only the first word.
  // Place 0 is a valid one, hence >= 0.
  state->SetText(hero->isFight ? "出战" : hero->order >= 0 ? "上阵" : "");
  select->SetActive(taken && chosen && chosen->id == hero->id);
  redPoint->SetActive(taken && (TorvinGrowth::getHeroHaveRedPoint(*hero) || TorvinGrowth::getHeroRebirth(*hero)));
  // Captures the id and not the record, which may have been replaced by the time of the click. An
  // empty cell sends 0, which TorvinMediator::Choose answers with the recruit tab.
  Click(button, [id = hero->id] { NoteSender::SendNotification(NotificationConstant::SELECT_TORVIN_HEAD, id); });
}

void TorvinBookRow::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(frame, "Frame");
  b.Part(icon, "Icon");
  b.Part(name, "Name");
  b.Part(skills, "Skills");
  b.Part(state, "State");
}

void TorvinBookRow::ScrollCellContent(const List<Any>& content) {
  const auto po = content.at(1).As<Row<HeroPo>>();
  ShowTorvinHead(icon, frame, *po);
  name->SetText(ColorUtil::GetColorStringByQuality(po->name().Text(), po->quality));
  std::string known;
  // Each entry starts with a skill id. An id without a record is left out of the text.
  for (const auto& entry : StringUtil::SplitToList1(po->heroSkillList)) {
    if (const auto skill = Find<HeroSkillPo>(text::Int(entry.at(0), 0))) known += skill->name().Text() + " ";
  }
  skills->SetText(known);
  // Owned means that some companion in the model has this template; how many there are makes no
  // difference.
  const bool owned = std::ranges::any_of(TorvinProxy::Instance()->torvinVOList,
                                         [id = po->id](const auto& hero) { return hero->templateId == id; });
  state->SetText(owned ? "已拥有" : "未拥有");
}

void TorvinView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "btn_close");
  // Binds Tab0 to Tab8, so the names in the template have to follow the numbers of the Tab enum.
  b.Parts(tabs, "TabMenu/Tab{0}", 0, kTabs - 1);
  b.Parts(dots, "TabMenu/Tab{0}/RedPoint", 0, kTabs - 1);
  b.Part(recruit, "Recruit");
  b.Rows<TorvinBookRow>(book, "Book");
  b.Part(heroes, "Heroes");
  b.Rows<TorvinRow>(list, "Heroes/List");
  b.Part(btnIsland, "Heroes/BtnIsland");
  b.Part(islandDot, "Heroes/BtnIsland/RedPoint");
  b.Part(none, "Heroes/None");
  b.Part(chosen, "Heroes/Chosen");
  b.Part(figure, "Heroes/Chosen/Figure");
  b.Part(txtName, "Heroes/Chosen/Name");
  b.Part(txtLevel, "Heroes/Chosen/Level");
  b.Part(txtPower, "Heroes/Chosen/Power");
  b.Part(txtDead, "Heroes/Chosen/Dead");
  b.Part(btnFight, "Heroes/Chosen/BtnFight");
  b.Part(txtFight, "Heroes/Chosen/BtnFight/Text");
  b.Part(btnLine, "Heroes/Chosen/BtnLine");
  b.Part(txtLine, "Heroes/Chosen/BtnLine/Text");
  b.Part(btnLock, "Heroes/Chosen/BtnLock");
  b.Part(txtLock, "Heroes/Chosen/BtnLock/Text");
  b.Part(btnName, "Heroes/Chosen/BtnName");
  // The pages lie below Chosen, so when Refresh hides that node, the open page goes with it.
  b.Part(level, "Heroes/Chosen/LevelPage");
  b.Part(points, "Heroes/Chosen/PointsPage");
  b.Part(train, "Heroes/Chosen/TrainPage");
  b.Part(rebirth, "Heroes/Chosen/RebirthPage");
  b.Part(devour, "Heroes/Chosen/DevourPage");
  b.Part(wash, "Heroes/Chosen/WashPage");
  b.Part(skills, "Heroes/Chosen/SkillPage");
  b.Part(renaming, "Renaming");
  b.Part(inputName, "Renaming/Input");
  b.Part(btnRename, "Renaming/BtnOk");
  b.Part(btnKeepName, "Renaming/BtnCancel");
}

// The array is indexed by Tab, so its order has to follow the enum. The two empty places are
// kRecruit and kBook, which don't deal with a single companion; SelectTab hides the companion list
// for them.
Ref<TorvinPage> TorvinView::PageOf(int tab) const {
  const Ref<TorvinPage> pages[kTabs] = {level, train, wash, skills, {}, {}, points, rebirth, devour};
  return pages[tab];
}

// The waiting time runs down without a notification, so its text is renewed here from time to
// time. ShowChosen calls ShowWait as well, so that a new choice doesn't show the time of the
// previous one until then.
void TorvinView::Frame() {
  if (EveryNth(30)) ShowWait();
}

void TorvinView::ShowWait() {
  const auto hero = TorvinProxy::Instance()->curTorvinVO;
  const int seconds = hero ? hero->GetDeadTime() : 0;
  txtDead->SetText(seconds > 0 ? Localized(70002435, seconds) : "");
}

TorvinMediator::TorvinMediator() : WindowMediator(NAME) {
  namespace N = NotificationConstant;
  On(N::OPEN_TORVIN_SOMEONE_TAB, &TorvinMediator::OpenTab);
  On({N::OPENXIEKE_ZJPANEL, N::OPENTORVIN_ZJPANEL}, &TorvinMediator::OpenRecruiting);
  On(N::OPEN_RECPANEL, &TorvinMediator::ShowRecruits);
  On(N::CLOSE_RECPANEL, &TorvinMediator::HideRecruits, When::Live);
  On(N::SELECT_TORVIN_HEAD, &TorvinMediator::Choose, When::Live);
  // These change what the attributes depend on, so they go to ShowGrowth, which asks for the
  // attributes again. The group below only redraws; UPDATE_TORVIN_ATTRIBUTE has to stay there, or
  // each answer would lead to another request.
  On({N::UPDATE_TORVIN_DATA, N::UPDATE_TORVIN_ADDPOINT_SUCCESSED, N::UPDATE_TORVIN_ZIZHIADDPOIN_DATA,
      N::UPDATE_TORVIN_STUDYSKILL_SUCCESSED, N::UPDATE_TORVIN_HEROUPLV_SUCCESSED, N::TORVIN_CULTURE_SUC,
      N::TORVIN_BREACH_SUC, N::TORVIN_REBIRTH_SUC},
     &TorvinMediator::ShowGrowth, When::Live);
  On({N::UPDATE_TORVIN_REDPOINT, N::UPDATE_TORVIN_XILIAN_DATA, N::UPDATE_TORVIN_XILIAN_SUCCESSED,
      N::UPDATE_TORVIN_HEROLOCK_SUCCESSED, N::UPDATE_TORVIN_HEROLINEUP_SUCCESSED,
      N::UPDATE_TORVIN_HEROCHANGENAME_SUCCESSED, N::UPDATE_TORVIN_HEROSETISFIGHT_SUCCESSED, N::UPDATE_TORVIN_ATTRIBUTE,
      N::UPDATE_TORVIN_POWER, N::UPDATE_TORVIN_DEAD_INFO, N::UPDATE_TORVIN_DEADLIST_INFO, N::QTD_REDPOINT,
      N::UPDATE_RECINFO, N::UPDATE_ZJINFO, N::UPDATE_LIMIT_RECINFO, N::GET_ITEM_NAD, N::RESOURCEPOINT_UPDATA},
     &TorvinMediator::Refresh, When::Live);
  ReconnectProxy::Renew().Add(this, &TorvinMediator::AskAnew);
}

// What became of the companions may have gone down with the line.
void TorvinMediator::AskAnew() {
  const auto model = TorvinProxy::Instance();
  if (!view && model->torvinVOList.empty()) return;  // they are asked for when it opens
  // The washes are dropped before AskForWash is called, because it returns early for a companion
  // that still has an entry.
  model->torvinVOXiLianDic.clear();
  model->RequestHeroList();
  if (view) AskForWash();
}

void TorvinMediator::OpenTab(int tab) { Open(tab); }

void TorvinMediator::ShowRecruits(const List<std::string>& awards) {
  // Open hides the recruit result once the view is there and runs this callback last. Shown any
  // earlier, the awards would be hidden again at once.
  Open(TorvinView::kRecruit, [this, awards] { view->recruit->ShowResult(awards); });
}

void TorvinMediator::HideRecruits() { HideParts(view->recruit->result); }

void TorvinMediator::Open(int tab, std::function<void()> then) {
  // Brings a number from outside into range: 12 becomes 8, the last tab, and -1 becomes 0.
  tab_ = std::clamp(tab, 0, TorvinView::kTabs - 1);
  // Both requests are sent only if the model seems to have no data yet; for the island, a closed
  // room 1 is taken as the sign of that.
  if (const auto model = TorvinProxy::Instance(); model->torvinVOList.empty()) model->RequestHeroList();
  if (!TorvinDaoPracticeProxy::Instance()->getOpenRoomByIndex(1)) TorvinDaoPracticeProxy::SendGetTorvinDaoInfo();
  view.Open({.path = TorvinView::kTemplate, .history = true},
            [this, then = std::move(then)](TorvinView& v, bool fresh) {
              if (fresh) Bind();
              HideParts(v.renaming, v.recruit->result);
              // The toggles are set quietly and SelectTab is called directly afterwards, so the
              // tab is filled even if its toggle was on already.
              for (int i = 0; i < TorvinView::kTabs; ++i) v.tabs.at(i)->SetQuietly(i == tab_);
              SelectTab(tab_);
              if (then) then();
            });
}

void TorvinMediator::Bind() {
  // A new view has an empty picture. Without this reset, ShowChosen would take the same model as
  // already shown and leave the picture blank.
  figure_ = 0;
  Click(view->btnClose, [this] { view.Close(); });
  Click(view->btnIsland, [] { SendNotification(NotificationConstant::OPEN_QTD_PRACTICE); });
  WhenTabChosen(view->tabs, [this](int tab) { SelectTab(tab); });
  // OnHero looks up the chosen companion at each click and does nothing without one. StandInLine
  // relies on that, since it uses curTorvinVO without testing it.
  const auto onHero = &TorvinPage::OnHero;
  onHero(view->btnFight, [](const TorvinVO& hero) { TorvinProxy::RequestHeroSetIsFight(hero.id); });
  onHero(view->btnLock, [](const TorvinVO& hero) { TorvinProxy::RequestHeroLock(hero.id); });
  onHero(view->btnLine, [this](const TorvinVO&) { StandInLine(); });
  onHero(view->btnName, [this](const TorvinVO& hero) {
    view->inputName->SetText(TorvinName(hero));
    view->renaming->SetActive(true);
  });
  Click(view->btnRename, [this] { Rename(); });
  EnterPresses(view->inputName, view->btnRename);
  Click(view->btnKeepName, [this] { HideParts(view->renaming); });
}

void TorvinMediator::SelectTab(int tab) {
  tab_ = tab;
  view->heroes->SetActive(bool(view->PageOf(tab)));
  ShowPart(view->recruit, tab == TorvinView::kRecruit);
  ShowPart(view->book, tab == TorvinView::kBook);
  for (int i = 0; i < TorvinView::kTabs; ++i) ShowPart(view->PageOf(i), i == tab);
  // Refresh goes first because it may choose a companion, and AskForWash does nothing without one.
  Refresh();
  AskForWash();
}

// What was washed before the login may still be saved.
void TorvinMediator::AskForWash() const {
  const auto model = TorvinProxy::Instance();
  const auto hero = model->curTorvinVO;
  // Once the dictionary has an entry for the companion, coming back to the tab sends no further
  // request.
  if (tab_ != TorvinView::kWash || !hero || model->torvinVOXiLianDic.contains(hero->id)) return;
  TorvinProxy::RequestViewHeroXiLian(hero->id);
}

void TorvinMediator::Choose(TorvinProxy::HeroId id) {
  const auto model = TorvinProxy::Instance();
  const auto hero = model->GetTorvinVO(id);
  if (!hero && id != 0) return;  // the list is on its way
  if (!hero) {
    // Nothing else here changes the tab: SetOn has to reach the listener from Bind, which calls
    // SelectTab. That is why it isn't the quiet setter used in Open.
    view->tabs.at(TorvinView::kRecruit)->SetOn(true);  // an empty place wants to be filled
    return;
  }
  // Set before Refresh is called. Refresh may have come here for want of a chosen companion; now
  // it finds one, and the calls to each other end after one round.
  model->curTorvinVO = hero;
  model->RequestHeroGetAttribute(id);
  AskForWash();
  Refresh();
}

// The server tells the attributes only when it is asked. For a record that is new, `Refresh` has asked.
void TorvinMediator::ShowGrowth() {
  const auto model = TorvinProxy::Instance();
  // Taken before Refresh, which may put a new record in its place. If the model still returns this
  // very object afterwards, Refresh had no reason to ask for its attributes, so the request is
  // sent below.
  const auto chosen = model->curTorvinVO;
  Refresh();
  if (chosen && model->GetTorvinVO(chosen->id) == chosen) model->RequestHeroGetAttribute(chosen->id);
}

void TorvinMediator::Refresh() {
  // Comes before the early returns, since tabs other than the open one carry dots too.
  ShowDots();
  if (tab_ == TorvinView::kRecruit) return view->recruit->Show();
  if (tab_ == TorvinView::kBook) {
    view->book->SetRows(Where(All<HeroPo>(), [](auto po) { return po->itemId > 0; }));  // others can't be had
    return view->book->RefreshCells();
  }
  const auto model = TorvinProxy::Instance();
  const auto sorted = model->GetSortTorvinVOListData();
  // A renewed list may hold a new object for the same id, so kept can differ from curTorvinVO. It
  // is null if the companion is no longer in the list.
  const auto kept = model->curTorvinVO ? model->GetTorvinVO(model->curTorvinVO->id) : nullptr;
  if (sorted.empty() && model->wholeList && !view->none->Active()) return;  // who is shown stays until it comes
  view->none->SetActive(sorted.empty());
  view->chosen->SetActive(!sorted.empty());
  // Choose calls Refresh again, which does the rest of the work, so this pass ends here. It
  // happens when nobody was chosen yet and when the chosen one has gone.
  if (!kept && !sorted.empty()) return Choose(sorted.front()->id);
  // While the list is asked for anew, the choice stays.
  if (kept && std::exchange(model->curTorvinVO, kept) != kept) model->RequestHeroGetAttribute(kept->id);
  view->list->SetRows(model->GetTorvinBagList());
  view->list->RefreshCells();
  // ShowChosen uses curTorvinVO and the page of tab_ without testing them. kept vouches for the
  // first, and the returns for kRecruit and kBook above vouch for the second.
  if (kept) ShowChosen();
}

void TorvinMediator::ShowChosen() {
  const TorvinVO& hero = *TorvinProxy::Instance()->curTorvinVO;
  view->txtName->SetText(TorvinTitle(hero));
  view->txtLevel->SetText(Format("{0}级", hero.lv));
  view->txtPower->SetText(std::to_string(hero.power));
  view->ShowWait();
  view->txtFight->SetText(hero.isFight ? "召回" : "出战");
  view->txtLine->SetText(hero.order >= 0 ? "下阵" : "上阵");
  view->txtLock->SetText(hero.isLock ? "解锁" : "锁定");
  const auto po = hero.Po();
  // The figure is rendered only if its model differs from the last one, so a refresh that brings
  // new numbers leaves the picture alone. The exchange compares and stores in one step.
  if (po && std::exchange(figure_, po->model) != po->model) ShowTorvinFigure(view->figure, po->model);
  view->PageOf(tab_)->Show(hero);
}

void TorvinMediator::ShowDots() {
  const auto recruiting = QTRecruitProxy::Instance();
  const auto canRise = [](const auto& hero) { return TorvinGrowth::getHeroHaveRedPoint(*hero); };
  const bool anyoneRises = std::ranges::any_of(TorvinProxy::Instance()->torvinVOList, canRise);
  const std::pair<int, bool> lit[] = {{TorvinView::kLevel, anyoneRises},
                                      {TorvinView::kTrain, TorvinGrowth::getHeroCanCultureRedPoint()},
                                      {TorvinView::kSkills, TorvinGrowth::AnyoneCanLearn()},
                                      {TorvinView::kRecruit, recruiting->CanAnyQtRecuit() || recruiting->AwaitsAward()},
                                      {TorvinView::kRebirth, TorvinGrowth::getHeroRebirthRedPoint()},
                                      {TorvinView::kDevour, TorvinGrowth::getCanDevourTorvinRedPoint()}};
  // The dots go out first, so tabs that are missing from the table, such as kWash, stay dark.
  for (const auto& dot : view->dots) dot->SetActive(false);
  view->islandDot->SetActive(TorvinDaoPracticeProxy::Instance()->TorvinDaoPraRedPoint);
  for (const auto& [tab, on] : lit) view->dots.at(tab)->SetActive(on);
}

// Into the first free place of the line-up, or out of it.
void TorvinMediator::StandInLine() {
  const auto model = TorvinProxy::Instance();
  if (!model->GetTorvinVO(model->curTorvinVO->id)) return;  // the list is on its way: nobody would seem to be in line
  const TorvinVO& hero = *model->curTorvinVO;
  // 0 marks a free place. The line is rebuilt from the records because the request carries the
  // complete line-up and not just the changed place.
  TorvinProxy::Line line{};
  for (const auto& one : model->torvinVOList) {
    if (one->order >= 0 && one->order < std::ssize(line)) line.at(one->order) = one->id;
  }
  // A companion in the line is found by its id, one outside takes the first 0. If the places begin
  // with 7, 0, 9, then adding 12 gives 7, 12, 9, and removing 7 gives 0, 0, 9: the others don't
  // move up.
  const auto place = std::ranges::find(line, hero.order >= 0 ? hero.id : 0);
  if (place == line.end()) return Tip(70002436);
  *place = hero.order >= 0 ? 0 : hero.id;
  TorvinProxy::RequestHeroLineUp(line);
}

void TorvinMediator::Rename() {
  constexpr int kLongest = 6;
  const auto hero = TorvinProxy::Instance()->curTorvinVO;
  const std::string& name = view->inputName->GetText();
  // A refused text leaves the box open, so that the player can correct it.
  if (CheckText(name, kLongest) != TextFault::None) return Tip(22500100);
  if (hero) TorvinProxy::RequestHeroChangeName(hero->id, name);
  HideParts(view->renaming);
}

void TorvinMediator::Closed() {
  constexpr int kCompanions = 2;
  RenderTextureKit::GetInstance()->ClearAll(kCompanions);
}

void TorvinGainView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "btn_close");
  b.Part(figure, "Figure");
  b.Part(txtName, "Name");
  b.Part(btnOk, "BtnOk");
}

// Neither handler is limited to When::Live, since OnItemUsed is what opens this window.
TorvinGainMediator::TorvinGainMediator() : WindowMediator("TorvinGainMediator") {
  On(NotificationConstant::OPEN_TORVINGAINPANEL, &TorvinGainMediator::Await);
  On(NotificationConstant::USE_ITEM_SUCCESS, &TorvinGainMediator::OnItemUsed);
}

void TorvinGainMediator::Await(const Row<NewItemPo>& item) { awaited_ = item->id; }

void TorvinGainMediator::OnItemUsed(int itemId) {
  // Hears of used items in general. One that no HeroPo names as its itemId brings no companion and
  // ends here.
  const auto hero = FirstWhere(All<HeroPo>(), [itemId](auto po) { return po->itemId == itemId; });
  if (!hero) return;
  if (itemId != awaited_) return Tip(70002463, hero->name());  // his letter was used as it came
  // Cleared so that the window belongs to one announced use; if the same item is used again
  // without Await, only the tip appears.
  awaited_ = 0;
  view.Open({.path = TorvinGainView::kTemplate, .layer = CanvasLayerOption::Window},
            [this, hero](TorvinGainView& v, bool) {
              for (const auto& button : {v.btnClose, v.btnOk}) Click(button, [this] { Hide(); });
              v.txtName->SetText(ColorUtil::GetColorStringByQuality(hero->name().Text(), hero->quality));
              ShowTorvinFigure(v.figure, hero->model);
            });
}

}  // namespace G
