namespace Art.Sound;

/// <summary>
/// Adds up everything that sounds. Between frames it is told what the game plays; the sound card asks it for samples
/// whenever it needs some, from its own thread. What is not rendered yet begins as soon as it is.
/// </summary>
public sealed class Mixer(SoundStudio studio) : IDisposable
{
    /// <summary>Seconds in which a sound that is cut off fades: too short to notice, too long to click.</summary>
    const float Ramp = .008f;
    /// <summary>So many sounds at once; more can't be told apart.</summary>
    const int Most = 40;
    /// <summary>Music gives way by 4 dB while somebody speaks, and takes that many seconds to go and to come back.</summary>
    const float WhileSpeaking = .63f, GiveWay = .1f, ComeBack = .6f;
    /// <summary>
    /// The sum stays below the ceiling, also between two samples, where the card draws a curve: louder moments are turned
    /// down and rise again within some seconds.
    /// </summary>
    const float Ceiling = .8f, Recover = .3f;
    /// <summary>
    /// A hundred blows don't drown voices and music: above this level the effects together keep a quarter of their rise.
    /// Seconds in which they give way and come back; a single shot is over before that.
    /// </summary>
    const float Crowded = .12f, Kept = .25f, Yield = .05f, Return = .4f;
    /// <summary>The card is that many seconds behind the game: what ends by itself may finish.</summary>
    const float Late = .15f;

    const int Block = 64;

    readonly Lock gate = new();
    readonly List<Voice> voices = [];
    readonly HashSet<long> heard = [], over = [];
    float music = 1, master = 1, crowd = 1, energy;

    /// <summary>How many sounds can be heard now.</summary>
    public int Sounding
    {
        get { lock (gate) return voices.Count(v => v.Ready && !v.Done); }
    }

    /// <summary>Takes over what the game plays at this moment.</summary>
    public void Follow(List<HeardSound> sounds)
    {
        lock (gate)
        {
            heard.Clear();
            foreach (var sound in sounds)
            {
                heard.Add(sound.Start);
                if (over.Contains(sound.Start)) continue;
                var voice = Find(sound.Start);
                if (voice == null)
                {
                    // What is refused is never heard: a song that begins softly among blasts would be missing for the rest of the fight.
                    if (sound.Clip.Kind == SoundKind.Effect && !MakeRoom(sound.Volume))
                    {
                        over.Add(sound.Start);
                        continue;
                    }
                    voices.Add(voice = new Voice(sound, Chance.Looks.Value));
                    Prepare(voice);
                }
                if (!voice.Ending) voice.Follow(sound);
            }
            over.IntersectWith(heard);
            foreach (var voice in voices)
                if (!heard.Contains(voice.Start) && !voice.Finishing) voice.End();
            for (var i = voices.Count - 1; i >= 0; i--)
            {
                var voice = voices[i];
                if (!voice.Done && (voice.Ready || !voice.Ending)) continue;
                if (heard.Contains(voice.Start)) over.Add(voice.Start);
                voice.Drop();
                voices.RemoveAt(i);
            }
        }
        foreach (var voice in voices)
            if (voice.Ready) voice.Song?.ReadAhead();
    }

    /// <summary>While a scene is loaded the game tells nothing: what would never end by itself doesn't drone on meanwhile.</summary>
    public void EndLoops()
    {
        lock (gate)
            foreach (var voice in voices)
                if (voice.Loops) voice.End();
    }

    Voice? Find(long start)
    {
        foreach (var voice in voices)
            if (voice.Start == start) return voice;
        return null;
    }

    /// <summary>When too much sounds, the quietest sound makes room for a louder one.</summary>
    bool MakeRoom(float volume)
    {
        if (voices.Count < Most || voices.Count(v => !v.Ending) < Most) return true;
        var quietest = voices.Where(v => !v.Ending && v.Clip.Kind == SoundKind.Effect).MinBy(v => v.Volume);
        if (quietest == null || quietest.Volume >= volume) return false;
        quietest.End();
        return true;
    }

    void Prepare(Voice voice)
    {
        if (studio.Ready(voice.Clip) is { } ready) voice.Begin(ready);
        else Task.Run(() =>
        {
            if (voice.Clip.Kind == SoundKind.Music) voice.Begin(studio.Open(voice.Clip));
            else if (studio.Load(voice.Clip) is { } made) voice.Begin(made);
        });
    }

    /// <summary>Fills the next stretch of sound, left and right in turn. Called by the sound card's thread; allocates nothing.</summary>
    public void Mix(Span<float> stereo)
    {
        lock (gate)
        {
            for (var at = 0; at < stereo.Length; at += Block * 2) MixBlock(stereo[at..Math.Min(stereo.Length, at + Block * 2)]);
        }
    }

    void MixBlock(Span<float> stereo)
    {
        stereo.Clear();
        var seconds = stereo.Length / 2f / Units.Rate;
        var speaking = false;
        foreach (var voice in voices) speaking |= voice.Clip.Kind == SoundKind.Voice && voice.Ready && !voice.Done && voice.Volume > 0;
        music = speaking
            ? Math.Max(WhileSpeaking, music - (1 - WhileSpeaking) * seconds / GiveWay)
            : Math.Min(1, music + (1 - WhileSpeaking) * seconds / ComeBack);
        Span<float> effects = stackalloc float[stereo.Length];
        effects.Clear();
        foreach (var voice in voices)
            if (voice.Ready && !voice.Done) voice.AddTo(voice.Clip.Kind == SoundKind.Effect ? effects : stereo, voice.Clip.Kind == SoundKind.Music ? music : 1);
        AddEffects(effects, stereo, seconds);

        float peak = Peak(stereo), before = master;
        master = Math.Min(1, master + seconds / Recover);
        if (peak * master > Ceiling) master = Ceiling / peak;
        for (var i = 0; i < stereo.Length; i++)
        {
            // Down at once, up in small steps.
            var gain = master < before ? master : before + (master - before) * i / stereo.Length;
            stereo[i] = Math.Clamp(stereo[i] * gain, -1, 1);
        }
    }

    /// <summary>The highest point of the curve through the samples.</summary>
    static float Peak(ReadOnlySpan<float> stereo)
    {
        float peak = 0;
        for (var i = 0; i < stereo.Length; i++)
        {
            peak = Math.Max(peak, Math.Abs(stereo[i]));
            if (i < 4 || i + 6 >= stereo.Length) continue;
            var middle = .61f * (stereo[i] + stereo[i + 2]) - .13f * (stereo[i - 2] + stereo[i + 4]) + .02f * (stereo[i - 4] + stereo[i + 6]);
            peak = Math.Max(peak, Math.Abs(middle));
        }
        return peak;
    }

    void AddEffects(ReadOnlySpan<float> effects, Span<float> stereo, float seconds)
    {
        float sum = 0, before = crowd;
        foreach (var x in effects) sum += x * x;
        sum /= effects.Length;
        energy += (sum - energy) * Math.Min(1, seconds / (sum > energy ? Yield : Return));
        var level = MathF.Sqrt(energy);
        crowd = level > Crowded ? MathF.Pow(Crowded / level, 1 - Kept) : 1;
        for (var i = 0; i < stereo.Length; i++) stereo[i] += effects[i] * (before + (crowd - before) * i / stereo.Length);
    }

    public void Dispose()
    {
        lock (gate)
        {
            foreach (var voice in voices) voice.Drop();
            voices.Clear();
        }
    }

    sealed class Voice(HeardSound sound, float take)
    {
        const float Slope = 1 / (Ramp * Units.Rate);

        public readonly AudioClip Clip = sound.Clip;
        public readonly long Start = sound.Start;
        public MusicFile? Song;
        public volatile bool Ready;
        public bool Ending, Done;
        bool dropped;

        short[] samples = [];
        double at;
        float pitch = 1, sway = 1, left, right, wantedLeft, wantedRight;

        public float Volume { get; private set; }
        public bool Loops { get; private set; } = sound.Loops;

        int Frames => Song?.Frames ?? samples.Length;

        /// <summary>So near its own end that nobody needs to stop it.</summary>
        public bool Finishing => Ready && !Loops && Frames - at < Late * Units.Rate * pitch;

        public void Follow(in HeardSound sound)
        {
            (pitch, Loops, Volume) = (sound.Pitch, sound.Loops, sound.Volume);
            // Equal power: a sound that crosses the screen stays as loud.
            var angle = (sound.Pan + 1) * MathF.PI / 4;
            wantedLeft = Volume * MathF.Cos(angle) * MathF.Sqrt(2);
            wantedRight = Volume * MathF.Sin(angle) * MathF.Sqrt(2);
        }

        public void Begin(Samples sound)
        {
            samples = sound.Takes[Math.Min(sound.Takes.Length - 1, (int)(take * sound.Takes.Length))];
            sway = 1 + take * sound.Sway;
            Begin();
        }

        public void Begin(MusicFile? song)
        {
            if (song == null) return;
            lock (this)
            {
                if (dropped) song.Dispose();
                else Song = song;
            }
            if (!dropped) Begin();
        }

        void Begin()
        {
            // A player who opens his ears in the middle of a sound hears it from there.
            at = sound.Position > .5f && Clip.Kind != SoundKind.Music ? Math.Min(sound.Position * Units.Rate, Frames - 1) : 0;
            Ready = true;
        }

        public void Drop()
        {
            lock (this)
            {
                dropped = true;
                Song?.Dispose();
            }
        }

        public void End()
        {
            Ending = true;
            wantedLeft = wantedRight = 0;
        }

        public void AddTo(Span<float> stereo, float volume)
        {
            // Clips begin softly by themselves; only loops and late starts need a ramp, and a shot keeps its crack.
            if (at == 0 && !Loops && !Ending) (left, right) = (wantedLeft, wantedRight);
            var frames = Frames;
            var fade = Ramp * Units.Rate;
            for (var i = 0; i < stereo.Length; i += 2)
            {
                if (at >= frames)
                {
                    if (!Loops)
                    {
                        Done = true;
                        return;
                    }
                    at %= frames;
                }
                left += Math.Clamp(wantedLeft - left, -Slope, Slope);
                right += Math.Clamp(wantedRight - right, -Slope, Slope);
                if (Ending && left == 0 && right == 0)
                {
                    Done = true;
                    return;
                }
                var end = Loops ? 1 : Math.Min(1, (float)(frames - at) / fade);
                var scale = volume * end / 32768;
                var (l, r) = Read((int)at, frames, (float)(at - (int)at));
                stereo[i] += l * left * scale;
                stereo[i + 1] += r * right * scale;
                at += pitch * sway;
            }
        }

        (float, float) Read(int frame, int frames, float between)
        {
            var next = frame + 1 < frames ? frame + 1 : Loops ? 0 : frame;
            if (Song == null)
            {
                float x = samples[frame];
                if (between > 0) x += (samples[next] - x) * between;
                return (x, x);
            }
            var (left, right) = Song[frame];
            if (between == 0) return (left, right);
            var (l, r) = Song[next];
            return (left + (l - left) * between, right + (r - right) * between);
        }
    }
}
