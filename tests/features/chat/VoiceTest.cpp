/*
 * Follows a spoken line from the press to the wire and from a received key to the loudspeaker. The
 * fixture replaces the microphone with fixed samples and the voice service with a handler that
 * logs each call and returns the current answer. Speak presses, waits and releases, after which
 * the clip is uploaded and the returned text and key are sent as a chat line. Playback goes the
 * other way: a key is fetched, decoded and played by the source that Player finds. Recording and
 * playing both silence the game's sounds, so several tests check that this silence ends.
 */
#include "engine/canvas/Ui.h"
#include "engine/core/Base64.h"
#include "engine/device/Microphone.h"
#include "engine/device/Web.h"
#include "engine/motion/AudioSource.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "features/chat/OwnNotes.h"
#include "features/chat/VoiceMgr.h"
#include "features/chat/VoiceProcess.h"
#include "features/chat/horn/ChatHornMediator.h"
#include "features/chat/voice/ChatVoiceMediator.h"
#include "features/chat/widgets/ChatRows.h"
#include "features/chat/window/ChatView.h"
#include "features/circle/CircleProxy.h"
#include "gm/SettingProxy.h"
#include "hud/HudNotes.h"
#include "tests/GiveItem.h"
#include "tests/features/chat/ChatTest.h"
#include "ui/input/PressEventTriggers.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/GameCDMgr.h"

namespace G {
namespace chat_voice_test {

using engine::Base64;
using engine::WebAnswer;

// With a microphone and the service.
class ChatVoice : public ChatTest {
 protected:
  ChatVoice() {
    engine::Microphone::Supply({1, -1, 0.5f, 0});
    CircleProxy::circleUrl = "http://circle/";
    // The handler reads answer at the moment of the call, so a test changes the service by
    // assigning to it before the next request.
    engine::Web::On(CircleProxy::circleUrl, [this](const engine::WebCall& call) {
      calls.push_back(call);
      return answer;
    });
  }

  static void Speak(float seconds, ChatRecordVo press = {.channel = kWorld}) {
    Chat().startRecord(press);
    Run(seconds);
    Chat().stopRecord(press);
    // The extra time lets the upload be answered and the resulting line be sent before the test
    // looks.
    Run(0.2f);
  }
  static testing::AssertionResult WasSpoken(int seconds, int channel = kWorld, std::int64_t receiver = 0) {
    // The service's "喂<&" is expected with full-width signs, as markup characters in a recognised
    // text mustn't reach the line. The key travels as bytes.
    return WasSent(ProtocolIn::CMD_GM_MSG, channel, receiver, "喂＜＆", seconds, ByteArray().WriteBytes("k7"));
  }
  static WebAnswer Clip(std::size_t samples) {
    return {R"({"result":"ok","value":")" + Base64::Encode(VoiceMgr::floatToByte(std::vector(samples, 1.0f))) + "\"}"};
  }
  static Ref<engine::AudioSource> Player() {
    const auto node = engine::World::Find("VoicePlaySource");
    // Empty until something has been played, which the test of broken clips relies on.
    return node ? node->Get<engine::AudioSource>() : Ref<engine::AudioSource>();
  }

  // Must be declared before answer, which is initialised from it.
  const WebAnswer stored{R"({"result":"ok","voice":"喂<&","key":"k7"})"};
  WebAnswer answer = stored;
  std::vector<engine::WebCall> calls;
};

TEST_F(ChatVoice, APressIsRecordedUploadedAndSent) {
  ChatRecordVo press{.receiver = 8, .channel = kPrivate};
  Chat().startRecord(press);
  Run(0.6f);
  EXPECT_TRUE(View<ChatVoiceView>());
  // A second recording is refused while one is running.
  EXPECT_FALSE(VoiceMgr::getInstance().startRecord());
  Chat().stopRecord(press);
  Run(0.2f);
  EXPECT_FALSE(View<ChatVoiceView>());

  // Samples are 16-bit, low byte first: 1 gives 32767 (ff 7f), -1 gives -32767 (01 80) and 0.5
  // gives 16383 (ff 3f). The rest of the 16000 samples is silence, which resize fills in as zero
  // bytes.
  std::string samples("\xff\x7f\x01\x80\xff\x3f");
  samples.resize(2 * 16000);
  EXPECT_EQ(calls.at(0).address, "http://circle/uploadVoice");
  EXPECT_EQ(calls.at(0).fields, (engine::Web::Pairs{{"roleId", "7000000001"}, {"voiceTxt", Base64::Encode(samples)}}));
  EXPECT_TRUE(WasSpoken(2, kPrivate, 8));

  // Nine seconds exceed the limit: the tip names 8 and the line is sent with 8.
  Speak(9);
  EXPECT_EQ(Tips(), TextOf(21800013) + "8" + TextOf(21800014));
  EXPECT_TRUE(WasSpoken(8));

  Chat().startRecord(press);
  Run(1);
  Chat().stopRecord(press);
  // The role changes after the release but before the upload's answer is handled, so the answer
  // finds another speaker and is dropped.
  GiveRole({.id = 8});
  Run(0.2f);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GM_MSG)) << "the next role hasn't said it";
}

TEST_F(ChatVoice, APressThatGivesNoClipLeavesTheNextOneFree) {
  // 0.4 seconds is too short for a line, while the 0.6 of the test above is enough.
  Speak(0.4f);
  EXPECT_EQ(Tips(), TextOf(21800012));

  Chat().sendChannel = kWorld;
  Chat().startChatCD(kWorld);
  Speak(3);
  EXPECT_TRUE(Tips().ends_with(TextOf(21800350) + "\n" + TextOf(21800352)));
  // kGuild isn't cooling down, so the presses below aren't refused for the cooldown although they
  // name kWorld.
  Chat().sendChannel = kGuild;

  engine::Microphone::Supply({});
  Speak(1);
  EXPECT_EQ(Tips(), TextOf(21800351) + "\n" + TextOf(21800011));
  // None of the three failed presses got as far as an upload.
  EXPECT_TRUE(calls.empty());

  engine::Microphone::Supply({1});
  Speak(1);
  EXPECT_TRUE(WasSpoken(2));
}

TEST_F(ChatVoice, ALogoutEndsTheRecordingAndItsSilence) {
  ChatRecordVo press{.channel = kWorld};
  Chat().startRecord(press);
  Run(1);
  // Effects are muted while the microphone is open; the logout has to restore them, since no
  // release follows.
  EXPECT_FALSE(ActBatSysUtils::getActEffectSoundState());
  LogOut();
  EXPECT_TRUE(ActBatSysUtils::getActEffectSoundState());
  EXPECT_FALSE(Chat().IsRecording() || engine::Microphone::IsRecording());
  EXPECT_TRUE(calls.empty());
}

TEST_F(ChatVoice, WhoLeavesTheTabOrTheChatWhileSpeakingSendsNothing) {
  Notify(NotificationConstant::MAIN_UI_CHAT_SHOW, ChatType::CHAT_TAB_WORLD);
  Run(0.5f);
  const auto window = View<ChatView>();
  Press(window->btnVoice);
  // Hiding the chat comes last because the first way still needs the window and its toggles.
  const std::function<void()> ways[] = {[&] { window->toggleList.at(4)->SetOn(true); },
                                        [] { Notify(NotificationConstant::MAIN_UI_CHAT_HIDDEN); }};
  for (const auto& leave : ways) {
    engine::Ui::Press(RefTo(&window->record->Node()));
    Run(2);
    EXPECT_TRUE(engine::Microphone::IsRecording());
    leave();
    // Hiding the chat can take the window away, and then there is no node left to release.
    if (window) engine::Ui::Release(RefTo(&window->record->Node()));
    Run(1);
    EXPECT_FALSE(Chat().IsRecording() || engine::Microphone::IsRecording());
  }
  EXPECT_TRUE(calls.empty());
}

TEST_F(ChatVoice, AFailedUploadIsNotMistakenForTheNext) {
  const std::string refused = TextOf(21800015) + "\n" + TextOf(21800016);
  const std::pair<WebAnswer, std::string> failures[] = {
      {{R"({"result":"no","voice":"喂"})"}, refused},
      {{R"({"result":"ok","voice":""})"}, refused},
      {{"<html>"}, refused},
      {{.error = "no route"}, TextOf(21800018)},
  };
  for (const auto& [failure, tips] : failures) {
    answer = failure;
    // The failed lines are private ones to role 8 and the good one is for kWorld, so a leftover of
    // a failure would show up as a wrong receiver or, in the last check, as a second line.
    Speak(1, {.receiver = 8, .channel = kPrivate});
    EXPECT_EQ(Tips(), tips) << failure.body;
  }
  answer = stored;
  Speak(2);
  EXPECT_TRUE(WasSpoken(3));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GM_MSG));
}

TEST_F(ChatVoice, ALineIsPlayedAtOnceWhenTheShownTabAsksForIt) {
  answer = Clip(24000);
  engine::Preferences::SetInt("AUTO_PLAY_AUDIO_GUILD", 2);
  Chat().currentTab = ChatType::CHAT_TAB_WORLD;
  // The setting of the shown tab decides, not the line's channel: this guild line isn't fetched
  // under the world tab, but k2 is fetched once the guild tab is shown.
  GiveChat({.channel = kGuild, .seconds = 3, .voiceKey = "k1"});
  Chat().currentTab = ChatType::CHAT_TAB_GUILD;
  GiveChat({.seconds = 3, .voiceKey = "k2"});
  GivePrivateChat({.seconds = 3, .voiceKey = "k3"});  // waits for a press
  Settle();
  ASSERT_EQ(calls.size(), 1);
  EXPECT_EQ(calls[0].address, "http://circle/getVoice");
  EXPECT_EQ(calls[0].fields, (engine::Web::Pairs{{"key", "k2"}}));
  EXPECT_TRUE(Player()->IsPlaying());
  // The clip was served with samples of 1.0, so a loud one is turned down to 0.1 before it plays.
  EXPECT_EQ(std::ranges::count(Player()->clip->Samples(), 0.1f), 24000) << "he has shouted";
  EXPECT_EQ(GameCDMgr::getInstance().getGameCD(GameCDMgr::VoiceCD)->cd, 3);
  SettingProxy::Instance()->SettingModel->blSoundEffect = false;
  GiveChat({.seconds = 3, .voiceKey = "k4"});
  // With sound effects off, k4 isn't even fetched.
  Settle();
  EXPECT_EQ(calls.size(), 1);
}

TEST_F(ChatVoice, TheGameIsSilentUntilBothARecordingAndAClipHaveEnded) {
  answer = Clip(24000);
  for (const float pressed : {1.0f, 5.0f}) {
    ChatRecordVo press{.channel = kWorld};
    VoiceMgr::httpGetVoice("k1");
    Settle();
    Chat().startRecord(press);
    Run(pressed);
    Chat().stopRecord(press);
    // The clip lasts three seconds from before the press. After a press of one second it still
    // plays and keeps the game silent; after five it has ended, and the release alone restores the
    // sounds.
    EXPECT_EQ(ActBatSysUtils::getActEffectSoundState(), pressed > 3);
    Run(3);
    EXPECT_TRUE(ActBatSysUtils::getActEffectSoundState());
  }
}

TEST_F(ChatVoice, ABrokenClipIsRefusedAndALongOneCut) {
  // The bodies fail at different points: the result, the base64 text, the type of the value, and
  // the outer object. Each gives the same tip and creates no player.
  for (const char* body :
       {R"({"result":"gone"})", R"({"result":"ok","value":"*"})", R"({"result":"ok","value":5})", "[]"}) {
    answer = {body};
    VoiceMgr::httpGetVoice("k1");
    Settle();
    EXPECT_EQ(Tips(), TextOf(21800019)) << body;
  }
  EXPECT_FALSE(Player());
  answer = Clip(100'000);
  VoiceMgr::httpGetVoice("k2");
  Settle();
  // The cooldown follows the cut clip, not the 100000 samples received.
  EXPECT_EQ(Player()->clip->length, 8);
  EXPECT_EQ(GameCDMgr::getInstance().getGameCD(GameCDMgr::VoiceCD)->cd, 8);
}

TEST_F(ChatVoice, TheLatestKeptClipsPlayByKey) {
  // One more than is kept: key 1 has been pushed out by key 31, while key 2 still plays.
  for (int key = 1; key <= 31; ++key) Chat().addVoice(key, New<ChatVoiceVo>(ChatVoiceVo{.dataFloat = {0.25f}}));
  Notify(NotificationConstant::CHAT_VOICE_PLAY, 1);
  EXPECT_EQ(Tips(), TextOf(21800811));
  Notify(NotificationConstant::CHAT_VOICE_PLAY, 2);
  EXPECT_EQ(Player()->clip->Samples().at(0), 0.25f);

  Chat().startTeamRecord();
  const auto indicator = View<ChatVoiceView>();
  Notify(NotificationConstant::CHAT_VOICE_PLAY, 31);
  // While the view of a team recording is open, the clip plays through that view's own source, and
  // the microphone is off.
  EXPECT_EQ(indicator->audPlay->clip->length, 20);
  EXPECT_FALSE(engine::Microphone::IsRecording());
}

TEST_F(ChatVoice, ALineForTheLoudspeakerIsRecordedOnlyForWhoHasOne) {
  const auto speak = [] {
    // The argument is false for the press and true for the release.
    ChatHornMediator::speakerLongPressEventTriggerOnClick(false);
    Run(1.2f);
    ChatHornMediator::speakerLongPressEventTriggerOnClick(true);
    Run(0.2f);
  };
  Chat().sendChannel = kWorld;
  speak();
  EXPECT_TRUE(Tips().starts_with(TextOf(21800808)) && calls.empty());
  GiveItem(104078);
  speak();
  EXPECT_TRUE(WasSpoken(2));
}

TEST_F(ChatVoice, SamplesAreReadFromWholeUnitsOfBytes) {
  // Five bytes hold two samples of two bytes each; the odd last byte is ignored.
  EXPECT_EQ(VoiceMgr::byteToFloat("\x01\x80\xff\x3f\x7f"), (std::vector{-1.0f, 16383 / 32767.0f}));
  const std::string bytes = VoiceProcess::GetData(*engine::AudioClip::Make("", {1, -0.5f}, 8000));
  // Here a sample is a four-byte float, low byte first: 1 is 00 00 80 3f. The length is given
  // because the literal contains zero bytes, at which it would otherwise end.
  EXPECT_EQ(bytes, std::string("\0\0\x80\x3f\0\0\0\xbf", 8));
  EXPECT_EQ(VoiceProcess::SetData(bytes + "odd"), (std::vector{1.0f, -0.5f}));
  EXPECT_TRUE(VoiceProcess::SetData({}).empty());
  EXPECT_EQ(Tips(), TextOf(21800121));
}

TEST_F(ChatVoice, APressOnASpokenLineFetchesAndPlaysIt) {
  Notify(NotificationConstant::MAIN_UI_CHAT_SHOW, ChatType::CHAT_TAB_WORLD);
  Run(0.5f);
  answer = Clip(8000);
  GiveChat({.seconds = 1, .voiceKey = "k9"});
  Run(2);
  // Forgets whatever was fetched while the line arrived, so the count below is that of the press
  // alone.
  calls.clear();
  Press(View<PlayerChatBubble>()->btnVoice);
  Run(0.2f);
  EXPECT_EQ(calls.size(), 1);
  EXPECT_TRUE(Player()->IsPlaying());
}

}  // namespace chat_voice_test
}  // namespace G
