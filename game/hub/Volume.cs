namespace Halvemont.MobileGameBrivor
{
    public sealed class VolumeArgs : EventArgs
    {
        public required Volume Volume { get; init; }
    }

    /// <summary>A loudness that the player has set, 0 to 1. It lives in the settings alone.</summary>
    public abstract class Volume
    {
        const string WhenOn = ".WhenOn";

        public event EventHandler<VolumeArgs> Changed = delegate { };

        public abstract string Key { get; }

        public float Value
        {
            get => VolumeKey(Key);
            set
            {
                if (VolumeKey(Key) == value) return;
                Settings.Set(Key, Math.Clamp(value, 0, 1));
                Changed(this, new VolumeArgs { Volume = this });
            }
        }

        /// <summary>Who switches it on again hears it as loud as before, also tomorrow.</summary>
        public bool On
        {
            get => Value > 0;
            set
            {
                if (value == On) return;
                if (!value) Remember();
                Value = value ? VolumeKey(Key + WhenOn) : 0;
            }
        }

        /// <summary>For whoever offers a slider, before it is moved: on its way to nothing it passes all that is softer.</summary>
        public void Remember()
        {
            if (On) Settings.Set(Key + WhenOn, Value);
        }

        public static float VolumeKey(string key) => Settings.GetFloat(key, 1);
    }
}

public partial class Brivor
{
    public sealed class Music : Halvemont.MobileGameBrivor.Volume { public override string Key => "System.MusicVolume"; }
    public sealed class SoundEffect : Halvemont.MobileGameBrivor.Volume { public override string Key => "System.SoundEffectVolume"; }
    public sealed class Voice : Halvemont.MobileGameBrivor.Volume { public override string Key => "System.VoiceVolume"; }

    public Music MusicVolume { get; } = new();
    public SoundEffect SoundEffectVolume { get; } = new();
    public Voice VoiceVolume { get; } = new();
}
