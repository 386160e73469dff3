/*
 * Shows the newer of a role's latest post and its signature. Show clears both and asks for them
 * separately; each answer is stored and Refresh chooses again, so they may arrive in either order.
 */
#include "features/circle/widgets/CirclePreview.h"

#include "features/circle/CircleNotes.h"
#include "features/circle/CircleProxy.h"
#include "features/friends/FriendNotes.h"
#include "ui/Widgets.h"

namespace G {

void CirclePreview::Fields(Binder& b) {
  b.Part(words, "Words");
  b.Part(time, "Time");
}

void CirclePreview::Show(std::int64_t roleId, const std::string& name) {
  roleId_ = roleId;
  post_ = {};
  signature_ = {};
  Refresh();
  const std::string server = std::to_string(CircleProxy::GetServerID());
  const auto take = [this, roleId](auto& place) {
    // place refers to a member of this component, so the answer must not run once the component is
    // gone.
    return WhenAlive(RefTo(this), [this, roleId, &place](const auto& answer) {
      if (roleId_ != roleId) return;  // the menu is about somebody else by now
      place = answer;
      Refresh();
    });
  };
  CircleProxy::getNewestSayByID({.roleId = roleId, .serverId = server}, take(post_));
  CircleProxy::Instance()->SendGetSignWords(roleId, server, take(signature_));
  Click(RefTo(&Node()), [roleId, server, name] {
    NoteSender::SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_HIDE);
    NoteSender::SendNotification(NotificationConstant::SHOW_OTHER_CIRCLE,
                                 New<SendGetSomeOneSaysRequestVO>(CircleProxy::PostsOf(roleId, server, name)));
  });
}

void CirclePreview::Refresh() const {
  constexpr int kMost = 16;
  std::string latest = signature_ ? signature_->words : "";
  int written = latest.empty() ? 0 : signature_->dateTime;
  // An empty signature counts as time 0. With equal times the signature stays, as the post has to
  // be strictly newer.
  if (post_ && post_->sayInfoVo.time > written) {
    const SayInfoVO& say = post_->sayInfoVo;
    // A post without words is described by its media instead.
    latest = say.words.empty() ? say.Media() : say.words;
    written = say.time;
  }
  words->SetText(latest.empty() ? Localized(70002930) : CircleBrief(latest, kMost));
  time->SetText(latest.empty() ? "" : CircleAgo(written));
}

}  // namespace G
