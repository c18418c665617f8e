/*
 * Turns requests to start or stop shaking into animator triggers: those methods only set flags and
 * a frame count, and Update fires a trigger when _tIsShake, which follows the last trigger sent,
 * differs from what is asked.
 */
namespace Tomoshibi;

/// <summary>A drawn person shakes or hops.</summary>
public sealed class AdventureShakeCtrl : Component
{
    const string sStateShakeLoop = "CharBase_ShakeOn", sTriggerShakeOn = "ShakeOn", sTriggerShakeOff = "ShakeOff", sTriggerShakeJump = "ShakeJump";

    [Wired] Animator _AnmCtrl = null!;
    bool _ShakeOnRq, _ShakeOffRq, _tIsShake;
    int _iShakeFrame;

    /// <summary>For that many frames; 0 goes on until <see cref="mfShakeStopRq"/>.</summary>
    public void mfShakeRq(int iFrame) => (_ShakeOnRq, _ShakeOffRq, _iShakeFrame) = (true, false, iFrame);
    public void mfShakeStopRq() => (_ShakeOnRq, _ShakeOffRq, _iShakeFrame) = (false, true, 0);
    public void mfShakeJumpRq() => _AnmCtrl.SetTrigger(sTriggerShakeJump);
    public bool mfIsShake() => _AnmCtrl.RestsIn(sStateShakeLoop);

    protected override void Update()
    {
        // Counts before a start is handled, so the Update that turns the shaking on takes nothing
        // off: with 3, the third Update after it reaches 0 and turns it off at once.
        if (_tIsShake && _iShakeFrame > 0 && --_iShakeFrame == 0)
            mfShakeStopRq();
        if (_ShakeOnRq && !_tIsShake)
            Turn(sTriggerShakeOn);
        if (_ShakeOffRq && _tIsShake)
            Turn(sTriggerShakeOff);
    }

    void Turn(string trigger)
    {
        _AnmCtrl.SetTrigger(trigger);
        _tIsShake = !_tIsShake;
        _ShakeOnRq = _ShakeOffRq = false;
    }
}
