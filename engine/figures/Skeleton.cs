#pragma warning disable CS0067 // raised once the figure behind it is wired
using System.Numerics;

namespace Engine;

/// <summary>What a figure is made of: the name of its drawing and the words that choose its skin. Loaded by path.</summary>
public sealed record SkeletonData(string Name, string Skin = "");

/// <summary>One clip that a figure can play.</summary>
public sealed record SkeletonAnimation(string Name, float Duration);

/// <summary>What plays on a track. It stays current after its end and holds its last pose.</summary>
public interface ITrackEntry
{
    int Track { get; }
    SkeletonAnimation Animation { get; }
    bool Loop { get; }
    float Time { get; set; }
    float Speed { get; set; }
}

public readonly record struct SkeletonEvent(string Name, int Value);

/// <summary>
/// A jointed figure on its object. It runs the same with and without a window, since its events are the clock of the fight.
/// Disabled it keeps its pose: no time, no events.
/// </summary>
public sealed class Skeleton : Component
{
    [SceneSet] SkeletonData? data;
    [SceneSet] public string StartAnimation = "";
    [SceneSet] public bool StartLoop = true;
    [SceneSet] public float TimeScale = 1;

    public SkeletonData? Data { get => data; set => data = value; }

    public event Action<int, SkeletonEvent>? Cued;

    /// <summary>At every loop end and at the end of a one-shot: track, and how many loops are done.</summary>
    public event Action<int, int>? Completed;
    public event Action<int>? Started;
    public event Action<int>? EntryEnded;

    /// <summary>Once a tick, after all events, when the bones have their places.</summary>
    public event Action? BonesUpdated;
    public event Action? Rebuilt;

    public bool FlipX { get; set; }
    public bool FlipY { get; set; }

    public SkeletonAnimation? Find(string name) => throw new NotImplementedException();
    public IReadOnlyList<float> EventTimes(string animation, string eventName) => throw new NotImplementedException();
    public ITrackEntry? Set(int track, string animation, bool loop) => throw new NotImplementedException();
    public ITrackEntry? Queue(int track, string animation, bool loop, float delay = 0) => throw new NotImplementedException();
    public void Clear(int track) => throw new NotImplementedException();
    public void ClearAll() => throw new NotImplementedException();
    public ITrackEntry? Current(int track) => throw new NotImplementedException();

    /// <summary>Lives through that much time now, with events.</summary>
    public void Advance(float seconds) => throw new NotImplementedException();

    /// <summary>Shows a moment of a clip without events.</summary>
    public void Pose(string animation, float time) => throw new NotImplementedException();
    public void SetupPose() => throw new NotImplementedException();

    public bool HasBone(string name) => throw new NotImplementedException();
    public Vector3 Bone(string name) => throw new NotImplementedException();

    /// <summary>How far the present clip has carried the figure in this tick, in metres along its facing.</summary>
    public float Travel => throw new NotImplementedException();

    /// <summary>What a slot holds, by name; null empties it.</summary>
    public string? GetAttachment(string slot) => throw new NotImplementedException();
    public void SetAttachment(string slot, string? name) => throw new NotImplementedException();

    internal static void TickAll() { }
}
