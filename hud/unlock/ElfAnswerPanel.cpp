/*
 * Draws the dialogue with the help assistant as a column of speech bubbles. A notification brings
 * the page and perhaps a question; the question and the reply that ElfProxy finds are appended to
 * List_Data, and the column is then rebuilt from that list. Each bubble measures its own text and
 * returns its height, which Draw adds up to place the next bubble and to size the scrolled grid.
 * The list is kept between drawings, so the earlier dialogue is shown again until Reset clears it.
 */
#include "hud/unlock/ElfAnswerPanel.h"

#include "config/helpers/StringUtil.h"
#include "engine/widgets/ScrollView.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/helpers/Util_NAD.h"
#include "util/Markup.h"
#include "util/Text.h"

namespace G {

void Item_Dialoge_Elf::Fields(Binder& b) {
  b.Part(BG, "BG");
  b.Part(Text_Des, "Text_Des");
  b.Part(Text_Name, "Text_Name");
}

// The n-th link of the form "9.id" names the live value that stands for "{n}".
std::string Item_Dialoge_Elf::WithValues(const std::string& answer) {
  // Links are searched in the untouched `answer` while the values go into this copy, so `link->to`
  // stays a valid place to go on from when a value changes the length.
  std::string filled = answer;
  int place = 0;
  for (auto link = Markup::Find(answer, TagKind::Link); link; link = Markup::Find(answer, TagKind::Link, link->to)) {
    const auto fields = StringUtil::Split(link->parts.front(), '.');
    // A link of another form uses up no number: with "9.10002", "3.5" and "9.10001" in that order,
    // "{0}" becomes the level and "{1}" the name.
    if (fields.size() < 2 || fields.front() != "9") continue;
    const int id = text::Int(fields.at(1), 0);
    Util_NAD::LogNad(Format("temp:{0};int02:{1}", link->parts.front(), id));
    filled = text::Replaced(filled, "{" + std::to_string(place++) + "}", ElfProxy::GetStringByCMDID(id));
  }
  return filled;
}

float Item_Dialoge_Elf::UpdateUI(const HeadDataElf& line) const {
  constexpr float kTextWidth = 573, kFullWidth = 621, kTextTop = -14, kPadding = 16, kHeader = 50;
  std::string shown = text::WithLineBreaks(line.des.Text());
  if (!line.bP1) shown = WithValues(text::Replaced(text::Replaced(shown, "&lt;", "<"), "&gt;", ">"));  // of a table
  Text_Des->SetText(StringUtil::buildOriginalString(shown));
  const float width = Text_Des->PreferredWidth(), height = Text_Des->PreferredHeight();
  Text_Name->SetText(line.name);
  Text_Des->SetText(shown);
  SceneNode& label = Text_Des->Node();
  label.Rect()->SetSize({kTextWidth, height});
  // The label sits half its height below kTextTop: at a height of 40 its y is -14 - 20 = -34.
  label.Transform().SetLocalPosition({label.Transform().LocalPosition().x, kTextTop - height / 2, 0});
  // The assistant's lines take the full width. The player's shrink to the text, 300 wide giving a
  // background of 320, until the text passes 609.
  const bool full = !line.bP1 || Text_Des->PreferredWidth() + 12 > kFullWidth;
  BG->Rect()->SetSize({full ? kFullWidth : width + 20, height + kPadding});
  return height + kPadding + kHeader;
}

void Panel_Answer_Elf::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Template_P1, "Template_P1");
  b.Part(Template_P2, "Template_P2");
  b.Part(mScrollRect, "Scroll");
  b.Part(Grid, "Scroll/Grid");
}

Panel_Answer_EflMediator::Panel_Answer_EflMediator() : WindowMediator("Panel_Answer_EflMediator") {
  DataModelManager::RegisterDataModel(this);
  On(NotificationConstant::ELFVIEW_ANSWER_OPEN, &Panel_Answer_EflMediator::Show);
}

void Panel_Answer_EflMediator::Show(const ElfAnswers& answers) {
  // The page is adopted at the first notification; if that fails, the question is not recorded
  // either.
  if (!view && !view.Adopt(answers.page)) return;
  if (!answers.question.Empty()) {
    const HeadDataElf question{MyRole().name(), Util_NAD::GetHeadIconByClan(MyRole().clan), answers.question, true};
    List_Data.push_back(question);
    List_Data.push_back(ElfProxy::Instance()->Reply(question));
  }
  Draw();
}

void Panel_Answer_EflMediator::Draw() {
  constexpr float kTop = -50, kWidth = 938, kViewHeight = 467, heightInterval = 5;
  SceneNodeUtility::removeAllChild(view->Grid);
  // Leaving here also keeps `total` above zero for the division at the end.
  if (List_Data.empty()) return;
  float total = 0, last = 0;
  for (const HeadDataElf& line : List_Data) {
    const auto bubble = SceneNode::Copy(line.bP1 ? view->Template_P1 : view->Template_P2, view->Grid);
    ShowPart(bubble, true);
    const Vector3 at = bubble->Node().Transform().LocalPosition();
    // The y runs downwards: after a first bubble of height 106 at -50, the second lies at -50 -
    // (106 + 5) = -161.
    bubble->Node().Transform().SetLocalPosition({at.x, kTop - total, at.z});
    last = bubble->UpdateUI(line);
    total += last + heightInterval;
  }
  view->Grid->Rect()->SetSize({kWidth, total});
  // A long answer is shown from its beginning.
  view->mScrollRect->SetVertical(List_Data.size() == 2 ? 1 : std::max(0.0f, last - kViewHeight) / total);
}

}  // namespace G
