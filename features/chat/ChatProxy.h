#pragma once

#include "features/chat/ChatMarkup.h"
#include "features/chat/ChatVO.h"
#include "framework/ModelProxy.h"

namespace engine {
class AudioSource;
}

namespace G {

struct PrivateChatInfoVo;
struct TeamCallChatVO;

// The chat: the latest lines of all channels, what the player sends, and the notices that other features post.
// Channels, tabs and show types are those of `ChatType`.
class ChatProxy : public ModelProxy, public ChatMarkup {
 public:
  // Preferences: 0 shows the channel in the main screen's bar.
  static constexpr char CHAT_SETTING_WORLD[] = "CHAT_SETTING_WORLD";
  static constexpr char CHAT_SETTING_TEAM[] = "CHAT_SETTING_TEAM";
  static constexpr char CHAT_SETTING_GUILD[] = "CHAT_SETTING_GUILD";
  static constexpr char CHAT_SETTING_CAMP[] = "CHAT_SETTING_CAMP";
  static constexpr char CHAT_SETTING_CURRENT[] = "CHAT_SETTING_CURRENT";
  static constexpr char CHAT_SETTING_RECRUIT[] = "CHAT_SETTING_RECRUIT";
  static constexpr char CHAT_SETTING_KUAFU[] = "CHAT_SETTING_KUAFU";
  // Preferences: 1 drops calls for other levels, and the lines of the system channel.
  static constexpr char CHAT_SETTING_RECRUIT_SHOW_ME[] = "CHAT_SETTING_RECRUIT_SHOW_ME";
  static constexpr char CHAT_SETTING_SYSTEM_ME[] = "CHAT_SETTING_SYSTEM_ME";

  // A line that the player has sent.
  struct Entered {
    std::string id;     // as typed
    std::string value;  // as shown
  };

  ChatProxy() : ModelProxy("ChatProxy") {}
  static Ref<ChatProxy> Instance();
  void Reset() override;

  std::vector<Ptr<ChatVO>> chatPoList;  // oldest first, as is the next one
  std::vector<Entered> listHistory;
  OrderedMap<int, Ptr<ChatVoiceVo>> dicVoiceData;  // clips that can be played again

  // What the windows have chosen.
  int sendChannel = 0, currentTab = 0;
  int currentInteractRoleID = 0;  // whom the player talks to
  std::string currentInteractRoleName;
  int extendIndex = -1;  // the page on which the extension panel opens
  bool isShowNotInTeamTips = true;

  // Channels.

  static int channelBelongTab(int channel);  // 0: on no tab
  static int GetChannelMsgType(int tab);     // the channel that a tab sends on, or 0
  static bool isChatSettingActive(int channel);
  void openChatAndChatExtend(int idx, int switchTab = -1);

  // Lines.

  // Where every line comes in. The player's filters may drop it.
  void receiveChat(ChatVO line);
  // A plain text without a speaker.
  void receiveNotice(int channel, std::string text, std::int64_t roleID = 0, std::string roleName = {});
  // Only keeps and announces it.
  void Store(const Ptr<ChatVO>& line);
  List<Ptr<ChatVO>> GetChatVoListByChannel(int channel) const;  // none without lines
  // For the views; private lines are not in `chatPoList`.
  Ptr<ChatVO> buildChatVoByPrivateChatInfoVo(const Ptr<PrivateChatInfoVo>& vo);

  // Notices.

  void receiveGetItemChat(const Ptr<ItemVO>& vo, int num);
  void receiveResourceChat(int resourceId, int num);
  void receiveExtraExp(int total, int serverLvAddValue, int doubleAddValue);
  void dropBroadcast(int channel, std::string_view name, std::string_view content, std::int64_t role,
                     const Ptr<ItemVO>& vo);
  void digTreasureBroadcast(std::int64_t role, std::string_view name, const List<int>& listScene);
  void tianGangBroad(const List<int>& listScene);
  void equiqMakeBroad(std::int64_t role, const std::string& name, int item);
  void giftMessge(std::int64_t senderID, const std::string& senderName, int num, int itemID);
  // On the channel of the tab `type`.
  void MarqueeMessge(int type, std::string content);
  void Refuse(int channel, int textId);  // as a line and as a tip
  void notInTeamChatTip();
  void notInGuildChatTip();

  // Sending. Cooldown, level and cost are for the windows to check.

  // False, with a tip, when the line can't go out. Its writer keeps it then.
  bool sendChat(std::string s, int channel, bool needAddHistory, std::int64_t receiver, bool maskWords);
  static void sendVoice(const std::string& s, int channel, std::string_view key, int audioLength,
                        std::int64_t receiver);
  void sendInviteToTeam(const TeamCallChatVO& vo, int channel);
  // Only tells what is missing; the line itself goes by `sendChat`.
  static void sendPrivateChat(std::int64_t roleID, std::string_view s);

  static bool isInChatCD(int channel);  // with a tip
  static void startChatCD(int channel);
  static int getChatCD(int channel);  // seconds
  static int getWorldChatCost();

  // Voice.

  bool IsRecording() const { return isRecording; }
  void startRecord(ChatRecordVo& voiceVo);
  // The clip is uploaded, unless `sendChannel` is cooling down.
  void stopRecord(ChatRecordVo& voiceVo);
  static void stopRecord(int channel, std::int64_t receiver);
  void dropRecord();  // its button has gone, and nobody else would bring the sound back
  // Show and silence as a recording does, without making one.
  void startTeamRecord();
  void stopTeamRecord();
  static void playVoice(engine::AudioSource& aud, std::span<const float> data);
  void addVoice(int key, const Ptr<ChatVoiceVo>& value);  // the latest are kept

 private:
  static bool IsFilteredOut(const ChatVO& line);
  static bool CallsOtherLevels(std::string_view text);
  static bool FloatsOverScene(const ChatVO& line);
  bool PlaysVoicesAtOnce() const;
  void File(const Ptr<ChatVO>& line);
  void keepChatPoListInRange(int channel);
  int getChatUindex() { return ++_chatUindex; }

  std::string LinkToSnapshot(const Ptr<ItemVO>& vo);
  void Broadcast(int channel, const std::string& text);

  static bool Clean(std::string& s, int channel, bool maskWords);
  bool MaySendOn(int channel);
  bool Deliver(const std::string& wireText, int channel, std::int64_t receiver);
  // With the length and key of its clip, if it was spoken.
  static void Post(int channel, std::int64_t receiver, const std::string& text, int seconds = 0,
                   std::string_view key = {});
  void ShowToSelf(const std::string& wireText, int channel);
  void addEnterHistory(const std::string& key, std::string_view str);
  static void chatCDTips(int cdkey);

  int _chatUindex = 0;
  bool isRecording = false;
};

}  // namespace G
