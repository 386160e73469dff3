/*
 * Decodes the pictures and the sound of an MP4 file through the FFmpeg libraries. FilmStream opens
 * the file and yields the frames of one stream; Pictures turns them into texture pixels with
 * times, FilmSound into stereo samples. Take hands out what is due and starts Fill on the pool
 * when few frames are left. The two share the queue, the spare memory and the flags under mutex_,
 * but decoding happens outside the lock. Sound opens the file a second time, so it advances
 * independently of the pictures.
 */
#include "engine/motion/Film.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

#include <filesystem>
#include <fstream>

#include "engine/Engine.h"
#include "engine/core/Fault.h"
#include "engine/core/Pool.h"
#include "engine/sound/Synth.h"

namespace engine {

// The libraries' free functions want the address of the pointer, which they set to null. Here that
// is the deleter's own copy.
template <auto kFree>
struct FilmFree {
  template <class T>
  void operator()(T* one) const {
    kFree(&one);
  }
};
template <class T, auto kFree>
using FilmOwner = std::unique_ptr<T, FilmFree<kFree>>;

// The libraries report failure as a negative number; this makes it a Fault and passes other
// results through.
static int NeedFilm(int result, const char* what) {
  if (result < 0) throw Fault(Fault::Kind::Format, what);
  return result;
}

// In a damaged file in pieces, the library may look for the next one for minutes.
static bool IsFilmInPieces(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  std::array<char, 8> head;  // of a box: its size and its name
  // Hops from box to box by their sizes and reads only the headers, not the contents.
  for (std::streamoff at = 0; file.seekg(at) && file.read(head.data(), head.size());) {
    if (std::string_view(head.data() + 4, 4) == "moof") return true;
    std::uint32_t size = 0;
    // The size stands with its highest byte first: 0, 0, 1, 8 gives 264.
    for (int i = 0; i < 4; ++i) size = size << 8 | static_cast<std::uint8_t>(head.at(i));
    // A box is no smaller than its header. With a size of 0 the walk would stay at the same place
    // forever.
    if (size < head.size()) return false;
    at += size;
  }
  return false;
}

// One stream of a file, frame by frame. Takes only what films are made of, in sizes that a screen has: a file may hold
// anything.
class FilmStream {
 public:
  FilmStream(const std::string& path, AVMediaType type);
  bool IsThere() const { return stream_; }
  const AVFrame* Next();  // none at the end
  double Seconds(std::int64_t ticks) const { return static_cast<double>(ticks) * av_q2d(stream_->time_base); }

 private:
  FilmOwner<AVFormatContext, avformat_close_input> file_;
  FilmOwner<AVCodecContext, avcodec_free_context> decoder_;
  FilmOwner<AVPacket, av_packet_free> packet_{av_packet_alloc()};
  FilmOwner<AVFrame, av_frame_free> frame_{av_frame_alloc()};
  // Belongs to file_. Null if the file has no stream of the wanted type, and then there is no
  // decoder either: ask IsThere before Next.
  AVStream* stream_ = nullptr;
};

FilmStream::FilmStream(const std::string& path, AVMediaType type) {
  constexpr std::size_t kMostAtOnce = 64 << 20;  // bytes
  constexpr std::int64_t kMostPixels = 1920 * 1088;
  // This and the next setting hold for the whole process, not just for this file.
  av_log_set_level(AV_LOG_QUIET);
  av_max_alloc(kMostAtOnce);
  if (!std::filesystem::is_regular_file(path)) throw Fault("there is no such file");
  if (IsFilmInPieces(path)) throw Fault(Fault::Kind::Format, "in pieces");
  AVDictionary* options = nullptr;
  // Keeps the library to local files. The prefix "file:" below does the same for the path, whose
  // own colon could otherwise be read as a protocol.
  av_dict_set(&options, "protocol_whitelist", "file", 0);
  AVFormatContext* file = nullptr;
  const int opened = avformat_open_input(&file, ("file:" + path).c_str(), av_find_input_format("mp4"), &options);
  // Opening leaves the unused options behind, so they are freed before a failure can throw.
  av_dict_free(&options);
  NeedFilm(opened, "no film");
  file_.reset(file);
  for (AVStream* const stream : std::span(file->streams, file->nb_streams)) {
    const AVCodecParameters& holds = *stream->codecpar;
    // Looks at the streams that aren't wanted, too: a film with sound of another codec is refused
    // even when only its pictures are asked for.
    if ((holds.codec_type == AVMEDIA_TYPE_VIDEO && holds.codec_id != AV_CODEC_ID_H264) ||
        (holds.codec_type == AVMEDIA_TYPE_AUDIO && holds.codec_id != AV_CODEC_ID_AAC)) {
      throw Fault(Fault::Kind::Format, std::string("not played: ") + avcodec_get_name(holds.codec_id));
    }
    // The first stream of the type wins. The others are discarded, so that their packets needn't
    // be read.
    if (holds.codec_type == type && !stream_) {
      stream_ = stream;
    } else {
      stream->discard = AVDISCARD_ALL;
    }
  }
  if (!stream_) return;
  const AVCodec* const codec = avcodec_find_decoder(stream_->codecpar->codec_id);
  decoder_.reset(avcodec_alloc_context3(codec));
  NeedFilm(avcodec_parameters_to_context(decoder_.get(), stream_->codecpar), "no decoder");
  decoder_->pkt_timebase = stream_->time_base;
  decoder_->max_pixels = kMostPixels;
  decoder_->thread_count = 1;
  NeedFilm(avcodec_open2(decoder_.get(), codec, nullptr), "no decoder");
}

// Asks the decoder for a frame first and feeds it a packet only when it wants more, as one packet
// may give no frame or several. The frame belongs to the stream and lasts until the next call.
const AVFrame* FilmStream::Next() {
  constexpr int kMostPackets = 200;  // that give no frame
  for (int packets = 0; packets < kMostPackets; ++packets) {
    const int got = avcodec_receive_frame(decoder_.get(), frame_.get());
    if (got == 0) return frame_.get();
    if (got == AVERROR_EOF) return nullptr;
    if (got != AVERROR(EAGAIN)) NeedFilm(got, "what can't be decoded");
    av_packet_unref(packet_.get());
    const int read = av_read_frame(file_.get(), packet_.get());
    if (read == AVERROR_EOF) {
      // An empty packet tells the decoder that no more will come. It then gives out the frames it
      // held back, and after them AVERROR_EOF.
      avcodec_send_packet(decoder_.get(), nullptr);
      continue;
    }
    NeedFilm(read, "cut short");
    if (packet_->flags & AV_PKT_FLAG_CORRUPT) throw Fault(Fault::Kind::Format, "cut short");
    if (packet_->stream_index != stream_->index) continue;
    NeedFilm(avcodec_send_packet(decoder_.get(), packet_.get()), "what can't be decoded");
  }
  throw Fault(Fault::Kind::Format, "nothing to see or hear");
}

// Owns the raw scaler_, hence the destructor and no copies. Only the job that fills uses it, so it
// needs no lock.
class Film::Pictures {
 public:
  explicit Pictures(const std::string& path) : stream_(path, AVMEDIA_TYPE_VIDEO) {
    if (!stream_.IsThere()) throw Fault(Fault::Kind::Format, "no pictures");
  }
  ~Pictures() { sws_freeContext(scaler_); }
  Pictures(const Pictures&) = delete;

  // None at the end. One that is over by now is left out, so that those who come late catch up.
  std::optional<Frame> Next(double now, std::vector<Texture::Pixel32>& memory);
  double Until() const { return until_; }

 private:
  Frame Convert(const AVFrame& frame, std::vector<Texture::Pixel32> pixels);

  FilmStream stream_;
  FilmOwner<AVFrame, av_frame_free> plain_{av_frame_alloc()};
  SwsContext* scaler_ = nullptr;
  std::optional<double> first_;
  double until_ = 0;
  int leftOut_ = 0;
};

std::optional<Film::Frame> Film::Pictures::Next(double now, std::vector<Texture::Pixel32>& memory) {
  constexpr double kLongest = 10, kUsual = 0.04;  // seconds of a frame
  constexpr int kMostLeftOut = 5;                 // in a row: on a slow machine something moves, too
  while (const AVFrame* const frame = stream_.Next()) {
    double from = until_;
    if (frame->best_effort_timestamp != AV_NOPTS_VALUE) {
      const double at = stream_.Seconds(frame->best_effort_timestamp);
      if (!first_) first_ = at;
      // Times count from the first picture, whatever timestamp the file begins with. A picture
      // without one follows right on the last.
      from = at - *first_;
    }
    // Put as a negation, so that a NaN is refused as well. After an end at 3 seconds, a picture at
    // 14 is refused.
    if (!(from <= until_ + kLongest)) throw Fault(Fault::Kind::Format, "a picture that never comes");
    const double lasts = stream_.Seconds(frame->pkt_duration);
    // The end never moves back. A picture from 2 that lasts 0.05 ends at 2.05; if its duration is
    // missing or above 10, at 2.04.
    until_ = std::max(until_, from + (lasts > 0 && lasts <= kLongest ? lasts : kUsual));
    // Four late ones in a row are skipped and the fifth is converted. Skipping comes before
    // Convert, which saves its work and leaves memory untouched.
    if (until_ < now && ++leftOut_ < kMostLeftOut) continue;
    leftOut_ = 0;
    Frame made = Convert(*frame, std::move(memory));
    made.from = from;
    return made;
  }
  // Each decoded picture lasts longer than 0, so 0 means that there was none.
  if (until_ == 0) throw Fault(Fault::Kind::Format, "no pictures");
  return {};
}

Film::Frame Film::Pictures::Convert(const AVFrame& frame, std::vector<Texture::Pixel32> pixels) {
  const int width = frame.width, height = frame.height;
  // Gives back the same scaler while size and format stay, and replaces it when they change.
  scaler_ = sws_getCachedContext(scaler_, width, height, static_cast<AVPixelFormat>(frame.format), width, height,
                                 AV_PIX_FMT_RGBA, SWS_FAST_BILINEAR, nullptr, nullptr, nullptr);
  if (!scaler_) throw Fault(Fault::Kind::Format, "colours of another kind");
  if (plain_->width != width || plain_->height != height) {
    av_frame_unref(plain_.get());
    plain_->format = AV_PIX_FMT_RGBA;
    plain_->width = width;
    plain_->height = height;
    NeedFilm(av_frame_get_buffer(plain_.get(), 0), "no memory");
  }
  NeedFilm(sws_scale(scaler_, frame.data, frame.linesize, 0, height, plain_->data, plain_->linesize), "no picture");
  Frame made{.width = width, .height = height, .pixels = std::move(pixels)};
  // Clearing keeps the capacity, so memory from a seen frame is used again without a new
  // allocation.
  made.pixels.clear();
  made.pixels.reserve(static_cast<std::size_t>(width) * height);
  for (int y = height - 1; y >= 0; --y) {  // a texture's rows run from the bottom
    // Rows may be padded, so the step is linesize and not the width, and each is copied by itself.
    const auto* const row = reinterpret_cast<const Texture::Pixel32*>(plain_->data[0] + y * plain_->linesize[0]);
    made.pixels.insert(made.pixels.end(), row, row + width);
  }
  return made;
}

Film::Film(std::string path) : path_(std::move(path)) {}
// Here and not in the header, where Pictures is still incomplete.
Film::~Film() = default;

std::optional<Film::Frame> Film::Take(double seconds) {
  constexpr std::size_t kFew = 2;
  const bool waits = Engine::Current().options().clock == Clock::Virtual;
  std::optional<Frame> due;
  std::unique_lock lock(mutex_);
  now_ = seconds;
  while (true) {
    // Takes all that are due and keeps the last. With frames at 0, 0.04 and 0.08, a call for 0.05
    // returns the second, and the pixels of the first become spare.
    for (; !ahead_.empty() && ahead_.front().from <= seconds; ahead_.pop_front()) {
      if (due) spare_.push_back(std::move(due->pixels));
      due = std::move(ahead_.front());
    }
    // filling_ admits one job at a time, which is what lets Fill use pictures_ without the lock.
    if (!over_ && !filling_ && ahead_.size() <= kFew) {
      filling_ = true;
      // The job shares ownership, so the film outlives it. The film must therefore be held by a
      // shared_ptr.
      Pool::Run([film = shared_from_this()] { film->Fill(); });
    }
    // A frame still ahead proves that no later one is due. With an empty queue a virtual clock
    // waits for the job and looks again.
    if (!waits || over_ || !ahead_.empty()) return due;
    filled_.wait(lock, [this] { return !filling_; });
  }
}

void Film::Fill() {
  constexpr std::size_t kAhead = 5;
  std::unique_lock lock(mutex_);
  while (!over_ && ahead_.size() < kAhead) {
    const double now = now_;
    std::vector<Texture::Pixel32> memory;
    if (!spare_.empty()) {
      memory = std::move(spare_.back());
      spare_.pop_back();
    }
    // Opening and decoding are slow; meanwhile Take can go on handing out frames.
    lock.unlock();
    std::optional<Frame> frame;
    std::string broken;
    try {
      if (!pictures_) pictures_ = std::make_unique<Pictures>(path_);
      frame = pictures_->Next(now, memory);
    } catch (const std::exception& fault) {
      broken = fault.what();
    }
    lock.lock();
    if (pictures_) until_ = pictures_->Until();
    // The end and a fault both leave frame empty and finish the film; only the fault leaves a text
    // in broken_.
    over_ = !frame;
    broken_ = std::move(broken);
    if (frame) ahead_.push_back(std::move(*frame));
  }
  filling_ = false;
  filled_.notify_all();
}

void Film::GiveBack(std::vector<Texture::Pixel32> pixels) {
  const std::lock_guard lock(mutex_);
  spare_.push_back(std::move(pixels));
}

bool Film::IsOver(double seconds) {
  const std::lock_guard lock(mutex_);
  // The last frame is kept for its full duration, after it has left the queue.
  return over_ && ahead_.empty() && seconds >= until_;
}

std::string Film::Broken() {
  const std::lock_guard lock(mutex_);
  return broken_;
}

class FilmSound : public Tone {
 public:
  explicit FilmSound(const std::string& path) : stream_(path, AVMEDIA_TYPE_AUDIO) {}
  bool IsThere() const { return stream_.IsThere(); }

  // Fills the span across the borders of decoded frames; rest_ keeps the surplus for the next
  // call. Returns pairs of samples: 1024 floats make 512. Less than asked for means the end.
  std::size_t Read(std::span<float> stereo) override {
    std::size_t got = 0;
    while (got < stereo.size() && (!rest_.empty() || Decode())) {
      const auto piece = rest_.first(std::min(rest_.size(), stereo.size() - got));
      std::ranges::copy(piece, stereo.begin() + static_cast<std::ptrdiff_t>(got));
      rest_ = rest_.subspan(piece.size());
      got += piece.size();
    }
    return got / 2;
  }

 private:
  bool Decode();

  FilmStream stream_;
  FilmOwner<SwrContext, swr_free> turner_{swr_alloc()};  // into the mixer's rate and channels
  FilmOwner<AVFrame, av_frame_free> turned_{av_frame_alloc()};
  // Valid until Decode lets go of turned_, so Decode is called only once this is empty.
  std::span<const float> rest_;  // of `turned_`
};

bool FilmSound::Decode() {
  while (const AVFrame* const frame = stream_.Next()) {
    av_frame_unref(turned_.get());
    // Releasing the frame wiped its fields, so the wanted form is set anew each time. The first
    // conversion sets up turner_ from both frames.
    turned_->format = AV_SAMPLE_FMT_FLT;
    turned_->sample_rate = kSoundRate;
    av_channel_layout_default(&turned_->ch_layout, 2);
    NeedFilm(swr_convert_frame(turner_.get(), turned_.get(), frame), "a sound of another kind");
    rest_ = {reinterpret_cast<const float*>(turned_->data[0]), static_cast<std::size_t>(turned_->nb_samples) * 2};
    // The converter may hold samples back and give none for a frame; then the next one is decoded.
    if (!rest_.empty()) return true;
  }
  return false;
}

std::unique_ptr<Tone> Film::Sound(const std::string& path) {
  auto sound = std::make_unique<FilmSound>(path);
  return sound->IsThere() ? std::move(sound) : nullptr;
}

}  // namespace engine
