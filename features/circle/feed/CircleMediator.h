#pragma once

#include "features/circle/CircleProxy.h"
#include "features/circle/feed/CircleView.h"
#include "ui/Window.h"

namespace G {

struct RankDataVO;

// The friends' circle: the feeds, what others did there, and the one field in which the player writes.
class CircleMediator : public WindowMediator<CircleView> {
 public:
  CircleMediator();

 private:
  using Post = Ptr<CircleContentVO>;
  using Lines = std::vector<CircleLineRow::Line>;
  enum Tab { kFriends, kSquare, kMine, kNotices, kVisitors, kGifts, kRank, kGuest };
  struct Page {
    int name, nothing, footer;
    std::string_view news;  // tells that its data have come
    void (CircleMediator::*ask)(const std::string& begin);
    CircleProxy::Feed CircleProxy::*posts;  // none: the page has lines
    Lines (CircleMediator::*lines)() const;
  };
  static const std::array<Page, 8> kPages;
  static constexpr char kFromTheNewest[] = "0";

  // Ways in.
  void ShowOwn() { Open(kFriends); }
  void ShowOther(const Ptr<SendGetSomeOneSaysRequestVO>& host);
  void Open(Tab tab);
  void Closed() override;
  void Bind();
  void Select(int tab);
  static void Visit(std::int64_t roleId, int serverId, const std::string& name);

  // What is shown.
  void Ask(const std::string& begin);
  void AskFriends(const std::string& begin);
  void AskSquare(const std::string& begin);
  void AskRole(const std::string& begin);
  void AskNotices(const std::string&);
  void AskVisitors(const std::string&);
  void AskGifts(const std::string&);
  void AskGivers();
  void AskRank(const std::string& begin);
  void AskOlder(Vector2 position);
  void OnNews(const Note& news);  // its name tells the page
  void OnPost(const Post& post);
  void OnNotice();
  void Refresh();
  void AskForPerson();
  void ShowPerson();
  Lines Notices() const;
  Lines Visitors() const;
  Lines Gifts() const;
  Lines Ranking() const;

  // What the player does.
  void BindPost(const CirclePostRow& row, const Post& post);
  void Like(const Post& post);
  void AskToDelete(const Post& post);
  void AskForComments(const Post& post);
  void PressComment(const Post& post, const CommentInfoVO& comment);
  void Follow();
  std::string HostName() const;
  void GiveGift();
  SendConCernRequestVO TowardsHost() const;

  // The input field.
  using Sender = std::function<void(const std::string& words)>;
  static constexpr int kLongestPost = 140;
  void Write(const std::string& hint, int label, Sender send, int most = kLongestPost);
  void WritePost();
  void WriteComment(const Post& post, const CommentInfoVO& answered = {});
  void OfferComment(const Post& post, const CommentInfoVO& answered);  // leaves the keys to whoever has them
  void TakeBackComment(const Post& post, const CommentInfoVO& answered, const std::string& words);
  void WriteSignature();
  void Send();

  static std::string OwnServer();

  Tab tab_ = kFriends;
  bool answered_ = false;
  std::size_t asked_ = 0;    // posts that were there when older ones were last asked for
  std::int64_t person_ = 0;  // whose profile was asked for
  Ptr<SendGetSomeOneSaysRequestVO> host_;
  Ptr<RankDataVO> ranking_;
  std::map<int, std::vector<ReceiveGiftVO>> gifts_;  // by item
  Post single_;                                      // a notice led to it
  Sender send_;
  std::string draft_;        // of a post, while something else is written
  int commented_ = 0;        // the post on which the field comments
  int most_ = kLongestPost;  // characters of what is written
};

}  // namespace G
