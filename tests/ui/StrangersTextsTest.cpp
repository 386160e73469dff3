/*
 * Sends texts with markup through the places where other people's writing reaches the screen, and
 * measures what is then drawn. The field written holds the current text: the web answers and the
 * entries of places read it when they run, so the loop has only to set it before calling them.
 * ExpectHarmless recognises the text by its rare characters, wherever it turned up, and compares
 * the drawn glyphs and pictures with fixed limits.
 */
#include "engine/core/Json.h"
#include "engine/device/Device.h"
#include "engine/device/Web.h"
#include "engine/widgets/GlyphMark.h"
#include "engine/widgets/TextInput.h"
#include "features/chat/window/ChatView.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/CircleProxy.h"
#include "features/circle/OwnNotes.h"
#include "features/circle/RedEnvelopeVO.h"
#include "features/friends/OwnNotes.h"
#include "features/mail/MailNotes.h"
#include "features/mail/mailbox/MailMediator.h"
#include "hud/HudNotes.h"
#include "login/LoginNotes.h"
#include "net/messages/Chat.h"
#include "net/messages/Guild.h"
#include "net/messages/GuildBattles.h"
#include "net/messages/Shared.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveChat.h"
#include "ui/Widgets.h"
#include "util/BuildingConfig.h"

namespace G {
namespace {

namespace N = NotificationConstant;

// What somebody writes who means harm, wherever a text from outside arrives.
class StrangersTexts : public GameTest {
 protected:
  StrangersTexts() {
    GiveRole({.clan = 4, .level = 40});
    EnterScene();
    CircleProxy::circleUrl = "http://circle/";
    // The answer is put together at each call, so a handler registered once serves every text of
    // the loop.
    Web::On(CircleProxy::circleUrl, [this](const WebCall& call) -> WebAnswer {
      if (!call.address.ends_with("/getSays")) return {.status = 500};
      const SayInfoVO say{.id = 5, .roleId = 8, .name = written, .words = written, .city = written};
      // The inner objects are written out first and put in as strings, so the post is JSON text
      // inside JSON and is escaped twice.
      return {Json().Add(Json().Set("say", Json::From(say).Write()).Set("zan", "[]").Set("comment", "[]")).Write()};
    });
    Web::On(BuildingConfig::getNoticeURL(), [this](const WebCall&) -> WebAnswer {
      Json notice;
      notice.Set("type", "A").Set("title", written).Set("content", written);
      return {Json().Set("list", Json::List().Add(notice)).Set("isEject", 1).Write()};
    });
  }

  // 80 characters that nothing else shows. At a large size they fill all that the painter keeps.
  static std::string RareCharacters() {
    std::string all;
    for (int i = 0; i < 80; ++i) {
      // Each character takes three bytes of UTF-8, and the last byte holds six bits, so the middle
      // one moves on after 64: the run goes from U+9F00 to U+9F4F.
      all += {'\xE9', static_cast<char>(0xBC + i / 64), static_cast<char>(0x80 + i % 64)};
    }
    return all;
  }

  // Whatever shows the text does so in its own size, and the frame ends.
  void ExpectHarmless() const {
    Run(0.5f);
    engine::Device::Capture();
    int shown = 0;
    for (const auto& text : engine::World::FindAll<Text>()) {
      // Three bytes are the first rare character. Looking for it alone also finds a text that was
      // cut short.
      if (text->GetText().find(RareCharacters().substr(0, 3)) == std::string::npos) continue;
      ++shown;
      float largest = 0;
      for (const auto& corner : text->Mesh().vertices) {
        // The size is read from the mark in the mesh, so it is the size drawn and not the one the
        // widget was set to.
        largest = std::max(largest, engine::GlyphMark::Of(corner.uv).size);
      }
      // A text may reach its own font size or 28, whichever is larger: one set to 20 passes with
      // glyphs of 28 and fails with 300.
      EXPECT_LE(largest, std::max(text->FontSize(), kHeading)) << text->GetText();
      for (const auto& picture : text->Node().AllBelow<Image>()) {
        EXPECT_LE(std::max(picture->Box().Width(), picture->Box().Height()), kBigEmotion) << text->GetText();
      }
    }
    // Without this a place that shows nothing at all would pass.
    EXPECT_GT(shown, 0) << "nobody sees it";
  }

  static constexpr int kHeading = 28;  // which the client itself gives a notice
  static constexpr float kBigEmotion = 100;
  std::string written;
};

TEST_F(StrangersTexts, AreNeverLargerThanALineOfChat) {
  // The order counts. The chat's window is given no text of its own and shows the lines from the
  // entries before it, and the typed line needs that window open.
  const std::pair<const char*, std::function<void()>> places[] = {
      {"a companion's name", [&] { Appear({.id = 9, .kind = RoleType::PLAYER, .name = written, .roleId = 8}); }},
      {"a line nearby", [&] { GiveChat({.channel = ChatType::CHAT_TYPE_CHANNEL_CURRENT, .text = written}); }},
      {"a line of the world", [&] { GiveChat({.text = written, .name = written}); }},
      {"the loudspeaker", [&] { GiveChat({.channel = ChatType::CHAT_TYPE_CHANNEL_HORN, .text = written}); }},
      {"an operator's line", [&] { GiveChat({.channel = ChatType::CHAT_TYPE_CHANNEL_GM, .text = written}); }},
      {"another server",
       [&] {
         Receive(msg::S2CKuafuChatMsg{.kuafuChatMsg = New<msg::KuafuChatMsg>(
                                          msg::KuafuChatMsg{.roleId = 9, .name = written, .content = written})});
       }},
      {"the chat's window", [] { Notify(N::MAIN_UI_CHAT_SHOW, 1); }},
      {"a typed line", [&] { Type(View<ChatView>()->input, written); }},
      {"a private line",
       [&] {
         GivePrivateChat({.text = written, .from = {.name = written}});
         Notify(N::FRIEND_FUNCTION_OPEN);
       }},
      {"a notice of the server", [&] { Receive(ProtocolOut::CMD_MARQUEE_MSG, written); }},
      {"a name in a notice",
       [&] {
         // The first parameter is a pattern and the second fills its {0}, so the text gets in
         // through the formatting and not as the notice itself.
         Receive(msg::S2CMsg{.channelType = {msg::ChannelType::CHANNEL_MARQUEE},
                             .msgParam = {{msg::ParamType::PARAM_TXT, "{0}"}, {msg::ParamType::PARAM_TXT, written}}});
       }},
      {"a tip", [&] { Receive(ProtocolOut::CMD_ERROR_MESSAGE, written); }},
      {"an answer at the bonfire",
       [&] {
         Receive(msg::S2CGuildFireAnswer{1, 2, written, written});
       }},
      {"an invitation",
       [&] {
         Receive(msg::S2CInviteJoinGuild{
             .inviteRoleId = 8, .guildId = 3120, .inviteRoleName = written, .guildName = written});
       }},
      {"a password",
       [&] {
         Notify(N::RED_ENVELOPE_TAKE_UI_OPEN,
                New<RedEnvelopeVO>(RedEnvelopeVO{.redType = RedEnvelopeType::KEY, .key = written}));
       }},
      {"a mail",
       [&] {
         Notify(N::MAIL_VIEW_OPEN);
         // The list brings the title and the next message the mail's content; both carry the
         // number 7, which ties them together.
         Receive(msg::S2CMailList{{{7, written, 1, 0, 0}}});
         Receive(msg::S2CMailMsg{New<msg::MailMsg>(msg::MailMsg{7, written, written, "", 0, 1, 200})});
       }},
      {"a post", [] { Notify(N::SHOW_MY_CIRCLE); }},
      {"an operators' notice", [] { Notify(N::GameNotice_OPEN, 1); }},
  };
  const std::string rare = RareCharacters();
  // The four texts try a plain size tag, a picture tag with a tiny width that encloses a second
  // picture's settings, a picture tag 3000 wide, and a size tag inside a link's target. The last
  // is written with entities, so it becomes a tag only where they are turned back into brackets.
  for (const std::string& text :
       {"<size=300>" + rare, "<quad name=1 x=1 y=1 width=0.00001/>@main_ui@" + rare + " x=99999 y=600 width=1/>",
        rare + "<quad name=@made@up x=3000 y=3000 width=1/>",
        "<href=5.&lt;size=300&gt;" + rare + ".0.0.0>" + rare + "</href>"}) {
    written = text;
    for (const auto& [place, arrive] : places) {
      SCOPED_TRACE(std::string(place) + ": " + text.substr(0, 12));
      arrive();
      // The search goes through the whole world, so texts still on the screen from earlier places
      // are measured again.
      ExpectHarmless();
    }
  }
}

}  // namespace
}  // namespace G
