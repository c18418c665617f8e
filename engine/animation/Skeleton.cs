namespace Tomoshibi.Engine;

/// <summary>Plays a figure of bones and pictures.</summary>
public sealed class Skeleton : Renderer
{
    /// <summary>Skin that the figure wears when it is made or reset.</summary>
    public string InitialSkin { get; set; } = "";
    public float Speed { get; set; } = 1f;
    /// <summary>Name of what plays on track 0; setting it starts that animation.</summary>
    public string AnimationName { get; set; } = "";
    public bool Loops { get; set; }

    /// <summary>On every pass of a loop too.</summary>
    public event Action<SkeletonTrack>? Completed;
    public event Action<SkeletonTrack, SkeletonEvent>? EventReached;
    /// <summary>The figure was rebuilt: followers of bones look theirs up again.</summary>
    public event Action? Rebuilt;

    public bool HasAnimation(string name) => false;
    public bool HasSkin(string name) => false;
    public SkeletonTrack? Play(int track, string animation, bool loop) => null;
    public SkeletonTrack? Track(int track) => null;
    public void ClearTracks() { }
    public bool SetSkin(string name) => false;
    /// <summary>Null when there is no such bone.</summary>
    public BonePose? Bone(string name) => null;
    /// <summary>Rebuilds the state and drops all handlers.</summary>
    public void Reset() { Completed = null; EventReached = null; Rebuilt?.Invoke(); }
    /// <summary>Moves the figure on by that time and poses it now.</summary>
    public void Advance(float seconds) { }

    void RaiseCompleted(SkeletonTrack track) => Completed?.Invoke(track);
    void RaiseEvent(SkeletonTrack track, SkeletonEvent reached) => EventReached?.Invoke(track, reached);
}
