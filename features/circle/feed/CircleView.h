#pragma once

#include "ui/tabs/TabFrameView.h"

namespace G {

struct CircleContentVO;

// A post with its likes and comments, as high as they need.
struct CirclePostRow : Component {
  void Fields(Binder& b) override;
  void Created() override;
  void Show(const CircleContentVO& post) const;

  Ref<SceneNode> head, comments;
  Ref<Text> name, time, words, media, likes, likeLabel, comment;
  Ref<Button> btnLike, btnComment, btnDelete, btnMore;
};

// Somebody with a remark: in the notices, among the visitors and in the ranking.
struct CircleLineRow : Component {
  struct Line {
    int clan = 0, level = 0;
    std::string name, remark, value;
    std::function<void()> press;
  };

  void Fields(Binder& b) override;
  void Show(const Line& line) const;

  Ref<Button> button;
  Ref<SceneNode> head;
  Ref<Text> name, remark, value;
};

struct CircleView : TabFrameView {
  static constexpr char kTemplate[] = "Template/Circle/CircleView";

  void Fields(Binder& b) override;
  void Created() override;
  void ShowPerson(int clan, int level, const std::string& who) const;
  void ShowPosts(const std::vector<Ptr<CircleContentVO>>& shown,
                 const std::function<void(const CirclePostRow&, const Ptr<CircleContentVO>&)>& bind) const;
  void ShowLines(const std::vector<CircleLineRow::Line>& shown) const;

  // Whose circle it is.
  Ref<SceneNode> head, own, other;
  Ref<Text> name, school, popularity, signature, followLabel;
  Ref<Button> btnSign, btnCard, btnFollow, btnGift, btnStep;

  Ref<ScrollView> posts, lines;
  Ref<CirclePostRow> post;
  Ref<CircleLineRow> line;
  Ref<Text> nothing, footer;

  // The one input field, for posts, comments and the signature.
  Ref<SceneNode> composer;
  Ref<TextInput> input;
  Ref<Text> hint, sendLabel;
  Ref<Button> btnSend, btnCancel;
};

}  // namespace G
