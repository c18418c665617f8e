using SDL;
using static SDL.SDL3;

namespace Tomoshibi.Engine;

/// <summary>The system's sound output, and the thread that keeps it fed.</summary>
sealed unsafe class SoundDevice : IDisposable
{
    const int BlockFrames = 480;
    /// <summary>Sound that lies ready: short enough that a tap is heard at once, long enough for a busy machine.</summary>
    const int ReadyFrames = 2400;

    readonly SDL_AudioStream* stream;
    readonly Mixer mixer;
    readonly Thread thread;
    volatile bool isClosing;

    SoundDevice(SDL_AudioStream* stream, Mixer mixer)
    {
        this.stream = stream;
        this.mixer = mixer;
        thread = new(Feed) { Name = "sound", IsBackground = true, Priority = ThreadPriority.AboveNormal };
        thread.Start();
    }

    /// <summary>Null where there is no sound device.</summary>
    public static SoundDevice? Open(Mixer mixer)
    {
        var form = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        // Without a sound card ALSA only complains, at length; the sound servers may still reach one elsewhere.
        if (OperatingSystem.IsLinux() && !Directory.Exists("/dev/snd") && Environment.GetEnvironmentVariable("SDL_AUDIO_DRIVER") is null)
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio"u8);
        var stream = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) ? SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, null, 0) : null;
        if (stream == null)
        {
            Log.Info($"no sound device: {SDL_GetError()}");
            return null;
        }
        SDL_ResumeAudioStreamDevice(stream);
        return new(stream, mixer);
    }

    public void Dispose()
    {
        isClosing = true;
        thread.Join();
        SDL_DestroyAudioStream(stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    void Feed()
    {
        var block = new float[BlockFrames * 2];
        while (!isClosing)
        {
            while (SDL_GetAudioStreamQueued(stream) < ReadyFrames * 2 * sizeof(float))
            {
                Mix(block);
                fixed (float* start = block)
                    if (!SDL_PutAudioStreamData(stream, (nint)start, block.Length * sizeof(float)))
                        break;
            }
            Thread.Sleep(4);
        }
    }

    /// <summary>A fault must not end the program from this thread: what plays is dropped, and the game goes on.</summary>
    void Mix(Span<float> block)
    {
        try
        {
            mixer.Mix(block);
        }
        catch (Exception exception)
        {
            Log.Error("sound", exception);
            mixer.Clear();
            block.Clear();
        }
    }
}
