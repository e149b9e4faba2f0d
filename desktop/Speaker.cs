using System.Runtime.InteropServices;
using Art.Sound;
using Theatre.Sound;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Brings the game's sound to the sound card. Machines without one stay silent; the game doesn't notice.
/// </summary>
public sealed partial class Speaker : IDisposable
{
    /// <summary>Frames in one of the card's two buffers: 23 ms.</summary>
    const int Buffered = 1024;
    /// <summary>Milliseconds between looks at the buffers.</summary>
    const int Nap = 4;
    /// <summary>Milliseconds that the end of the program waits for the card.</summary>
    const int MostPatience = 500;
    /// <summary>How far the making of sounds stands back behind the game: it gets a tenth of a core that both want.</summary>
    const int Nice = 10;

    readonly SoundStudio studio;
    readonly Mixer mixer;
    readonly List<HeardSound> heard = [];
    readonly Thread? feeding;
    volatile bool closing;
    bool silent;

    /// <summary>While the player is in another window.</summary>
    public bool Silent
    {
        set
        {
            if (!Open || value == silent) return;
            silent = value;
            Raylib.SetMasterVolume(silent ? 0 : 1);
        }
    }

    /// <summary>False where there is no sound card.</summary>
    public bool Open => feeding != null;

    public Speaker(SoundStudio studio)
    {
        this.studio = studio;
        mixer = new Mixer(studio);
        if (!Possible) return;
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady()) return;
        feeding = new Thread(Feed) { IsBackground = true, Name = "sound", Priority = ThreadPriority.AboveNormal };
        feeding.Start();
    }

    /// <summary>Has the sounds made with what the game leaves of the machine. Call it when there is something to be seen.</summary>
    public void Prepare()
    {
        if (!Open) return;
        new Thread(() =>
        {
            if (OperatingSystem.IsLinux()) SetPriority(0, 0, Nice);  // there the runtime's priorities do nothing, and 0 is this thread
            studio.Prepare();
        }) { IsBackground = true, Name = "sounds", Priority = ThreadPriority.Lowest }.Start();
    }

    [LibraryImport("libc", EntryPoint = "setpriority")]
    private static partial int SetPriority(int kind, int who, int nice);

    /// <summary>On a Linux without any sound the search for a card would only fill the terminal with complaints.</summary>
    static bool Possible => !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd") || Environment.GetEnvironmentVariable("PULSE_SERVER") != null
        || Directory.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run", "pulse"));

    /// <summary>Call once a frame, after the game's ticks.</summary>
    public void Update()
    {
        if (!Open) return;
        AudioSource.Hear(heard);
        mixer.Follow(heard);
    }

    /// <summary>While the next scene is loaded.</summary>
    public void EndLoops() => mixer.EndLoops();

    /// <summary>On a thread of its own, so that a slow frame never tears the sound.</summary>
    void Feed()
    {
        Raylib.SetAudioStreamBufferSizeDefault(Buffered);
        var stream = Raylib.LoadAudioStream(SoundBook.Rate, 32, 2);
        var samples = new float[Buffered * 2];
        Raylib.PlayAudioStream(stream);
        while (!closing)
        {
            while (Raylib.IsAudioStreamProcessed(stream))
            {
                mixer.Mix(samples);
                unsafe
                {
                    fixed (float* data = samples) Raylib.UpdateAudioStream(stream, data, Buffered);
                }
            }
            Thread.Sleep(Nap);
        }
        Raylib.UnloadAudioStream(stream);
    }

    public void Dispose()
    {
        closing = true;
        // A sound server that sleeps or went away never lets go of a thread: the program ends without it.
        var ended = Task.Run(() =>
        {
            feeding?.Join();
            if (Open) Raylib.CloseAudioDevice();
        }).Wait(MostPatience);
        if (ended) mixer.Dispose();
    }
}
