namespace Tomoshibi;

public static class AnimatorExtension
{
    public static float GetTime(this Animator animator) => animator.PlayedTime;

    /// <summary>Replays the present state from that many seconds.</summary>
    public static void SetTime(this Animator animator, float time) => animator.PlayAtSeconds(animator.State.Hash, time);
}
