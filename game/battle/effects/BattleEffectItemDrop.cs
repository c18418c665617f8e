/*
 * Takes a dropped item through three stages. Step waits out the delay in WAIT, lets the box bounce
 * in DROP until the clock passes BounceTime, then TakeOff moves it into the display and Fly draws
 * it to the counter in FRY. Fly enters the drop in the quest's record and sets m_IsEnd, on which
 * the base Step completes the effect.
 */
namespace Tomoshibi;

/// <summary>A treasure box: it bounces where the shade fell, then flies to its counter in the display, where it counts.</summary>
public sealed class BattleEffectItemDrop : BattleEffectBase
{
    public enum MODE { WAIT, DROP, FRY }

    const float BounceTime = 1f;
    const float Spread = 10f;
    const float NearCounter = 10f;
    static readonly Vector3 s_FlightStart = new(0f, 200f, 0f);

    MODE m_Mode = MODE.DROP;
    float m_DelayTime;
    DropVO m_Drop = null!;
    Vector3 m_Speed;
    bool m_IsEnd;

    /// <summary>
    /// Replaces the base test, so passing m_CurrentDestroyTime does not end the box by itself; it
    /// only bounds the flight.
    /// </summary>
    public override bool IsEnd => m_IsEnd;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;
    static BattleUI Hud => BattleUI.Instance!;
    /// <summary>One unit of the display, in the world.</summary>
    static float UIScale => Hud.DropEffectRoot.WorldScale.Y;

    public void Init(DropVO drop, Vector3 pos, float delayTime, Action<BattleEffectBase>? onComplete)
    {
        m_Drop = drop;
        m_Spine!.AnimationName = drop.IsGold ? "drop_gold" : "drop_normal";
        if (delayTime > 0f)
        {
            m_Mode = MODE.WAIT;
            m_Spine.Node.Active = false;
        }
        Node.Position = pos;
        m_DelayTime = delayTime;
        m_CurrentDestroyTime = m_DestroyTime;
        Battle.SoundManager.PlaySe2D(Define.ITEM_DROP_SE, 1f, 1f);
        Init(onComplete);
    }

    protected override void Step()
    {
        // A fight may be over before the last of many boxes has fallen.
        if (Battle == null)
            return;
        // Returns without the base step, so m_Time stays at 0 during the delay and the bounce gets
        // its full second.
        if (m_Mode == MODE.WAIT)
        {
            m_DelayTime -= Battle.GameDeltTime;
            if (m_DelayTime > 0f)
                return;
            m_Mode = MODE.DROP;
            m_Spine!.Node.Active = true;
            return;
        }
        if (m_Mode == MODE.FRY)
            Fly();
        else if (m_Time > BounceTime)
            TakeOff();
        base.Step();
    }

    void TakeOff()
    {
        m_Mode = MODE.FRY;
        // Read before the parent changes, because the new parent moves the node. The world place
        // is then turned into a place on the canvas.
        var place = Node.Position;
        Node.SetParent(Hud.DropEffectRoot, keepWorldPlace: false);
        m_Spine!.Node.Layer = Hud.DropEffectRoot.Layer;
        Node.LocalPosition =
            new Vector3(CameraUtil.WorldPosToCanvasLocalPosForBattle(Battle.BattleCamera.TargetCamera, Battle.Canvas, place, Hud.DropEffectRoot, true), 0f)
                + s_FlightStart;
        Node.LocalScale *= BattleEffectCutIn.UnitSize;
        m_Spine.AnimationName = m_Drop.IsGold ? "still_gold" : "still_normal";
        m_Spine.Reset();
        // A random drift of up to 10 display units each way per step, turned into world units, so
        // that boxes from one spot spread out.
        m_Speed = new Vector3(Dice.Range(-Spread, Spread), Dice.Range(-Spread, Spread), 0f) * UIScale;
    }

    /// <summary>Closes in on the counter while the drift fades; too late a box counts at once.</summary>
    void Fly()
    {
        var way = (m_Drop.IsGold ? Hud.GoldDropPos : Hud.NomalDropPos) - Node.Position;
        // With an end time of 3 the rate is 0 at 1 second, 0.5 at 2 and 1 at 3, where the whole
        // remaining way is covered. An end time of BounceTime or less gives 1 at once and avoids
        // dividing by zero.
        var rate = m_CurrentDestroyTime <= BounceTime ? 1f : Math.Min((m_Time - BounceTime) / (m_CurrentDestroyTime - BounceTime), 1f);
        Node.Position += way * rate + m_Speed * (1f - rate);
        // Goes on to count when the box was within 10 display units before this move, compared as
        // squares, or when its time is up. The m_IsEnd test keeps a box that still steps from
        // counting twice.
        if (m_IsEnd || way.LengthSquared() >= UIScale * NearCounter * NearCounter * UIScale && m_Time <= m_CurrentDestroyTime)
            return;
        SVO.m_QuestRegisterBattleVO.m_Drop.Add(m_Drop);
        Hud.OnAddDrop();
        m_IsEnd = true;
    }
}
