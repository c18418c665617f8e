using SkiaSharp;

namespace Tomoshibi.Engine;

/// <summary>Plays a movie of ours into a texture. Its sound gives the time; pictures that would come late are left out.</summary>
public sealed class MoviePlayer : Component
{
    /// <summary>Movies have a volume of their own, beside music, effects and voices.</summary>
    const int SoundCategory = Mixer.Categories - 1;

    MovieFile? movie;
    CueSheet? sound;
    Playback playback;
    float silentTime;
    int shown = -1;
    bool isUnpacking, isPlaying;

    public Texture? Picture { get; private set; }

    public float Volume
    {
        get;
        set
        {
            field = value;
            playback.SetVolume(value);
        }
    } = 1f;

    public bool IsPaused
    {
        get;
        set
        {
            field = value;
            playback.Pause(value);
        }
    }

    /// <summary>The first picture is there.</summary>
    public bool IsReady { get; private set; }
    public bool HasEnded { get; private set; }
    public float Time => playback.Status == PlaybackStatus.Removed ? silentTime : playback.Time;

    /// <summary>False when there is no such movie.</summary>
    public bool Prepare(string path)
    {
        Stop();
        movie = MovieFile.Open(path);
        if (movie is null)
            return false;
        sound = new CueSheet(path, movie.Sound(), null);
        Picture = new Texture(movie.Width, movie.Height) { Name = Path.GetFileName(path) };
        Show(0);
        return true;
    }

    /// <summary>Begins, also before the first picture is there.</summary>
    public void Play()
    {
        if (movie is null || isPlaying)
            return;
        isPlaying = true;
        if (sound?.Find(MovieFile.SoundName) is { } cue)
        {
            playback = new(SoundEngine.Mixer.Start(cue with { Category = SoundCategory }, Volume));
            playback.Pause(IsPaused);
        }
    }

    public void Stop()
    {
        playback.Stop();
        movie?.Dispose();
        movie = null;
        sound = null;
        Picture = null;
        playback = default;
        IsReady = HasEnded = isPlaying = isUnpacking = false;
        silentTime = 0f;
        shown = -1;
    }

    protected internal override void Animate()
    {
        if (movie is null || !isPlaying || HasEnded)
            return;
        // Where there is no sound, or it ends before the pictures, the frames' time goes on.
        if (playback.Status != PlaybackStatus.Removed)
            silentTime = playback.Time;
        else if (!IsPaused)
            silentTime += Clock.UnscaledDelta;

        if (silentTime >= movie.Length)
            HasEnded = true;
        else if (!isUnpacking && (int)(silentTime * movie.Rate) is var wanted && wanted != shown)
            Show(wanted);
    }

    protected internal override void OnDestroy() => Stop();

    /// <summary>Unpacks on another thread.</summary>
    void Show(int index)
    {
        var source = movie!;
        shown = index;
        isUnpacking = true;
        _ = Jobs.Run(() =>
        {
            byte[]? pixels = null;
            try
            {
                pixels = Unpack(source, index);
            }
            finally
            {
                MainThread.Post(() => Take(source, pixels));
            }
        });
    }

    void Take(MovieFile source, byte[]? pixels)
    {
        if (source != movie)
            return;
        isUnpacking = false;
        if (pixels is not null)
            Picture!.SetPixels(0, 0, source.Width, source.Height, pixels);
        IsReady = true;
    }

    /// <summary>Null when the movie was put away meanwhile, or the picture is damaged.</summary>
    static byte[]? Unpack(MovieFile movie, int index)
    {
        try
        {
            using var bitmap = SKBitmap.Decode(movie.Picture(index), new SKImageInfo(movie.Width, movie.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
            return bitmap?.GetPixelSpan().ToArray();
        }
        catch (Exception exception) when (exception is ObjectDisposedException or IOException)
        {
            return null;
        }
    }
}
