namespace Tomoshibi;

/// <summary>A movement that a template describes and that plays on request, alone or with its group.</summary>
public class TweenInterface : Component
{
    [Wired(Optional = true)] protected int groupId;
    [Wired(Optional = true)] protected bool playOnAwake;
    [Wired(Optional = true)] protected float delay;
    [Wired(Optional = true)] protected TweenLoop loopType;

    public virtual int GroupId => groupId;
    public virtual int PlayTime => 0;

    protected override void Awake()
    {
        if (playOnAwake)
            Play(null);
    }

    public virtual void Play(Action? onComplete) { }

    /// <summary>Plays every tween of the group on the object and below it. One of them reports the end; without any, nobody does.</summary>
    public static void PlayGroup(Node target, int groupId, Action? onComplete)
    {
        var members = target.GetAll<TweenInterface>(withInactive: true).FindAll(tween => tween.GroupId == groupId);
        var reporter = members.MinBy(static tween => tween.PlayTime);
        foreach (var member in members)
            member.Play(ReferenceEquals(member, reporter) ? onComplete : null);
    }
}
