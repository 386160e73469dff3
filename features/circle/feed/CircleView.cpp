/*
 * Writes the circle's data into widgets: the header about a person, a list of posts and a list of
 * plain lines. Fields ties the members to nodes of the template by path, so it has to run before
 * any of the Show methods. Both lists grow from prototype rows that lie in the same template. The
 * view keeps none of the data it is given, and what the buttons of a post do is left to the
 * callback handed to ShowPosts.
 */
#include "features/circle/feed/CircleView.h"

#include "engine/widgets/ScrollView.h"
#include "engine/widgets/TextInput.h"
#include "features/circle/CircleVO.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "util/Text.h"

namespace G {

void CirclePostRow::Fields(Binder& b) {
  b.Part(head, "Top/Head");
  b.Part(name, "Top/Name");
  b.Part(time, "Top/Time");
  b.Part(btnLike, "Top/BtnLike");
  b.Part(likeLabel, "Top/BtnLike/Text");
  b.Part(btnComment, "Top/BtnComment");
  b.Part(btnDelete, "Top/BtnDelete");
  b.Part(words, "Words");
  b.Part(media, "Media");
  b.Part(likes, "Likes");
  b.Part(comments, "Comments");
  b.Part(comment, "Comment");
  b.Part(btnMore, "BtnMore");
}

// The label serves only as the pattern from which Show makes the comment rows, so it must not be
// seen itself.
void CirclePostRow::Created() { HideParts(comment); }

// Each optional part is switched off as well as on, so that a row which showed another post before
// keeps nothing of it.
void CirclePostRow::Show(const CircleContentVO& post) const {
  constexpr int kNamed = 20;  // of those who like it; the button has their number
  const auto& say = post.sayInfoVo;
  const std::int64_t me = MyRole().roleid;
  SceneNodeUtil::ShowHead(head, say.clan, say.level);
  name->SetText(say.name);
  // The gap of two spaces belongs to the city, so a post without one ends with its age.
  time->SetText(CircleAgo(say.time) + (say.city.empty() ? "" : "  " + say.city));
  words->SetText(say.words);
  ShowPart(words, !say.words.empty());
  const std::string attached = say.Media();
  media->SetText(attached);
  ShowPart(media, !attached.empty());
  std::vector<std::string> names;
  for (const auto& like : post.zanInfoVoList | std::views::take(kNamed)) names.push_back(like.name);
  likes->SetText("♥ " + text::Join(names, "、"));
  ShowPart(likes, !names.empty());
  // Searches all the likes and not just the names listed above, so the player's own like counts
  // even if it is the 21st.
  const bool liked = std::ranges::count(post.zanInfoVoList, me, &ZanInfoVO::roleId) > 0;
  btnLike->interactable = !liked;
  Localize(likeLabel, liked ? 70002904 : 70002903, say.zanNum);
  ShowPart(btnDelete, say.roleId == me);
  const auto& written = post.commentInfoVoList;
  ShowPart(comments, !written.empty());
  // commentNum is the total the post states, the list holds the comments that came with it. With
  // 12 stated and 5 in the list the button shows, with 5 and 5 it doesn't.
  ShowPart(btnMore, say.commentNum > std::ssize(written));
  FillRows(comments, RefTo(&comment->Node()), static_cast<int>(written.size()), [&](SceneNode& row, int i) {
    row.Get<Text>()->SetText(Localized(70002908, written.at(i).name, written.at(i).comments));
  });
}

void CircleLineRow::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(head, "Head");
  b.Part(name, "Name");
  b.Part(remark, "Remark");
  b.Part(value, "Value");
}

void CircleLineRow::Show(const Line& line) const {
  SceneNodeUtil::ShowHead(head, line.clan, line.level);
  name->SetText(line.name);
  remark->SetText(line.remark);
  value->SetText(line.value);
  Click(button, line.press);
}

void CircleView::Fields(Binder& b) {
  TabFrameView::Fields(b);
  b.Part(head, "Person/Head");
  b.Part(name, "Person/Name");
  b.Part(school, "Person/School");
  b.Part(popularity, "Person/Popularity");
  b.Part(signature, "Person/Signature");
  b.Part(own, "Person/Own");
  b.Part(btnSign, "Person/Own/BtnSign");
  b.Part(btnCard, "Person/Own/BtnCard");
  b.Part(other, "Person/Other");
  b.Part(btnFollow, "Person/Other/BtnFollow");
  b.Part(followLabel, "Person/Other/BtnFollow/Text");
  b.Part(btnGift, "Person/Other/BtnGift");
  b.Part(btnStep, "Person/Other/BtnStep");
  b.Part(posts, "Posts");
  // This and line below are patterns for the rows of the two lists, and are never filled
  // themselves.
  b.Part(post, "Prototypes/Post");
  b.Part(lines, "Lines");
  b.Part(line, "Prototypes/Line");
  b.Part(nothing, "Nothing");
  b.Part(footer, "Footer");
  b.Part(composer, "Composer");
  b.Part(input, "Composer/Input");
  b.Part(hint, "Composer/Input/Placeholder");
  b.Part(btnCancel, "Composer/BtnCancel");
  b.Part(btnSend, "Composer/BtnSend");
  b.Part(sendLabel, "Composer/BtnSend/Text");
}

void CircleView::Created() {
  // The base goes first, for the title written next is one of its parts.
  TabFrameView::Created();
  Localize(txtTitle, 70002887);
}

void CircleView::ShowPerson(int clan, int level, const std::string& who) const {
  SceneNodeUtil::ShowHead(head, clan, level);
  name->SetText(who);
  // Clan 0 means no school. The empty text also wipes out that of the person shown before.
  school->SetText(clan == 0 ? ""
                            : Format("{0}  {1}", KitLite::GetLevelString(level, true), NewClanType::GetClanName(clan)));
}

// The callback runs after Show on each row, so it can overrule what Show has set. It gets the
// post's pointer and may keep it for its buttons. No entry may be null, since each is
// dereferenced.
void CircleView::ShowPosts(const std::vector<Ptr<CircleContentVO>>& shown,
                           const std::function<void(const CirclePostRow&, const Ptr<CircleContentVO>&)>& bind) const {
  FillRows(posts->content, RefTo(&post->Node()), static_cast<int>(shown.size()), [&](SceneNode& node, int i) {
    const auto row = node.Get<CirclePostRow>();
    row->Show(*shown.at(i));
    bind(*row, shown.at(i));
  });
}

void CircleView::ShowLines(const std::vector<CircleLineRow::Line>& shown) const {
  constexpr std::size_t kMost = 100;  // the newest: anybody can leave as many as he likes
  // Keeps the front of the list, so the caller has to put the newest first. Of 250 lines the rows
  // get 0 to 99, and 30 lines give 30 rows.
  FillRows(lines->content, RefTo(&line->Node()), static_cast<int>(std::min(shown.size(), kMost)),
           [&](SceneNode& node, int i) { node.Get<CircleLineRow>()->Show(shown.at(i)); });
}

}  // namespace G
