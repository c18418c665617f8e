using System.Numerics;
using Tomoshibi.BattleDefine;
using Tomoshibi.Engine;

namespace Tomoshibi.App.Control;

/// <summary>
/// Fights like somebody who plays decently: strikes the nearest shade, leaves a sign on the ground a moment after it has appeared, uses arts when
/// they are ready and calls whoever the shades fear. It sees what a player sees and has nothing but stick and buttons. Lessons get the taps they ask for.
/// </summary>
sealed class PlayingHand
{
    /// <summary>From a sign on the ground to the thumb: 8 pictures.</summary>
    const float Reaction = 0.26f;
    /// <summary>The blow itself outlasts its sign.</summary>
    const int BlowPictures = 8;
    const float StrikingRange = 1.5f, StrikingDepth = 0.9f;
    const float Shoulders = 0.25f;
    const float LowHealth = 0.35f, HealingHealth = 0.6f;
    /// <summary>Further than a step: dodge.</summary>
    const float Step = 0.45f;
    /// <summary>So much nearer must somebody be before one turns away from whom one strikes.</summary>
    const float Loyalty = 1.2f;
    /// <summary>So much more does the way to what is guarded count than one's own.</summary>
    const float Guarding = 1.5f;
    const float FingerRight = -40f, FingerUp = 40f;

    /// <summary>What lay on the ground, and for how many pictures it still hurts.</summary>
    sealed class Sign(BattleEffectBase effect)
    {
        public BattleEffectBase Effect { get; } = effect;
        public Matrix4x4 FromWorld;
        public bool IsHalf, IsLane;
        public int Rest;

        public bool Covers(Vector3 place)
        {
            var local = Vector3.Transform(place, FromWorld);
            return !(IsHalf && local.X < 0f) && (IsLane ? MathF.Abs(local.X) < 1f && MathF.Abs(local.Z) < 1f : local.X * local.X + local.Z * local.Z < 1f);
        }
    }

    readonly List<Sign> signs = [];
    readonly HashSet<Key> held = [];
    int picture, dodging, stuck;
    Vector2 dodge, touched;
    Vector3 lastPlace;
    BattleCharacterBase? last;
    bool isTouching;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    /// <summary>Before every picture.</summary>
    public void Act()
    {
        picture++;
        held.Clear();
        var stick = Vector2.Zero;
        if (SQ_BattleCtrl.Instance.Alive() is { } battle && battle.Player.Alive() is { } player)
        {
            Learn(battle);
            if (!battle.IsEvent && !player.IsDead)
                stick = Fight(player);
        }
        Input.FeedStick(vertical: false, stick.X);
        Input.FeedStick(vertical: true, stick.Y);
        foreach (var key in (Key[])[Key.Z, Key.X, Key.C, Key.V, Key.A, Key.S])
            if (held.Contains(key) != Input.IsHeld(key))
                Input.FeedKey(key, held.Contains(key));
    }

    /// <summary>One taps where a finger points; what is only said is read and touched away.</summary>
    void Learn(SQ_BattleCtrl battle)
    {
        if (isTouching)
        {
            Input.FeedTouch(0, touched, TouchPhase.Ended);
            isTouching = false;
            return;
        }
        if (!battle.IsTutorialBattle || picture % 15 != 0 || SA.m_TutorialManager.Alive() is not { } guides)
            return;
        var finger = guides.TutorialTapIcon.Node.ActiveInScene ? guides.TutorialTapIcon.GetRectTransform()
            : guides.TutorialMiniTapIcon.ActiveInScene ? guides.TutorialMiniTapIcon
            : null;
        if (finger != null)
            touched = finger.GetInParents<Canvas>()!.ToScreen(finger.TransformPoint(new(FingerRight, FingerUp, 0f)));
        else if (battle.IsTutorialPause)
            touched = Window.Size / 2f;
        else
            return;
        Input.FeedTouch(0, touched, TouchPhase.Began);
        isTouching = true;
    }

    Vector2 Fight(BattlePlayer player)
    {
        Look();
        var place = player.Node.Position;
        if (dodging > 0)
            // Twice the same way, with a moment between, is a dodge.
            return --dodging % 2 == 0 ? dodge : default;
        if (IsHot(place))
        {
            var way = FindWayOut(place);
            if (way.Length() <= Step || picture % 6 != 0)
                return Vector2.Normalize(way);
            (dodge, dodging) = (Vector2.Normalize(way), 3);
            return default;
        }
        var foe = ChooseFoe(player);
        if (foe == null)
            return Battle.IsOsd || Battle.Map.IsAllWaveEnd || Battle.m_Mode != SQ_BattleCtrl.MODE.BATTLE_LOOP ? WalkOn(player) : default;
        Call(player, foe);
        var (right, up) = (foe.Node.Position.X - place.X, foe.Node.Position.Z - place.Z);
        var body = foe.BodyCollider?.BodySize ?? 0f;
        var towards = new Vector2(right, up) is { } line && line != default ? Vector2.Normalize(line) : Vector2.UnitX;
        if (MathF.Abs(right) < StrikingRange + body / 2f && MathF.Abs(up) < StrikingDepth + body || !Battle.m_BattleUI.IsEnableInputStick)
        {
            Strike(player, foe);
            // A blow finds its target by itself; with the stick pushed it goes past it.
            return player.IsLeft == right < 0f ? default : new(MathF.Sign(right), 0f);
        }
        return IsHot(place + new Vector3(towards.X, 0f, towards.Y) * Step) ? default : Around(player, towards);
    }

    void Strike(BattlePlayer player, BattleCharacterBase foe)
    {
        if (picture % 4 < 2)
            held.Add(Key.Z);
        var isFaced = player.IsLeft == foe.Node.Position.X < player.Node.Position.X;
        if (isFaced && player.IsSuperSkillEnable() || player.PvpCtrl is { PvpItem: PVP_ITEM_TYPE.COIN_BOM or PVP_ITEM_TYPE.SPIDER_WEB })
            held.Add(Key.V);
        else if (picture % 10 < 2
            && Array.FindIndex(player.Skills, skill => skill is { SkillCount: > 0 } && IsTimeFor(skill, player, isFaced)) is >= 0 and var index)
            held.Add(index == 0 ? Key.X : Key.C);
    }

    static bool IsTimeFor(BattleSkill skill, BattlePlayer player, bool isFaced) =>
        skill.m_BattleAttack?.GetEnableAttackData((int)CHARA_MODE.SKILL1) is { } hit
        && (hit.IsHeal ? player.HpRate < HealingHealth : hit.IsNoDamage || isFaced);

    void Look()
    {
        signs.RemoveAll(static sign => --sign.Rest < 0);
        foreach (var effect in Battle.Effects)
        {
            if (effect == null || effect.CurrentTime < Reaction || !effect.Name.Contains("EffectArea", StringComparison.Ordinal))
                continue;
            if (signs.Find(known => known.Effect == effect) is not { } sign)
                signs.Add(sign = new(effect));
            if (!Matrix4x4.Invert(effect.Node.ToWorld, out sign.FromWorld))
                continue;
            (sign.IsLane, sign.IsHalf, sign.Rest) = (effect.Name.Contains("Lane", StringComparison.Ordinal), IsHalfDisc(effect), BlowPictures);
        }
    }

    static bool IsHalfDisc(BattleEffectBase effect) =>
        effect.Node.Find("Sign")?.Get<Skeleton>()?.Figure?.Name.Contains("half", StringComparison.Ordinal) == true;

    bool IsHot(Vector3 place) =>
        signs.Exists(sign => sign.Covers(place) || sign.Covers(place with { X = place.X - Shoulders }) || sign.Covers(place with { X = place.X + Shoulders })
            || sign.Covers(place with { Z = place.Z - Shoulders }) || sign.Covers(place with { Z = place.Z + Shoulders }));

    /// <summary>The nearest ground that stays cold.</summary>
    Vector2 FindWayOut(Vector3 place)
    {
        for (var length = 0.3f; length < 4f; length += 0.3f)
            for (var turn = 0; turn < 8; turn++)
            {
                var (up, right) = MathF.SinCos(turn * MathF.PI / 4f + MathF.PI / 2f);
                var there = place + new Vector3(right, 0f, up) * length;
                if (!IsHot(there) && Battle.Map.IsInMoveAreaAndOutWall(there, Shoulders))
                    return new Vector2(right, up) * length;
            }
        return Vector2.UnitY;
    }

    /// <summary>What has to be broken comes before who has to be beaten, and who stands at what has to be guarded before the others.</summary>
    BattleCharacterBase? ChooseFoe(BattlePlayer player)
    {
        var things = Battle.Map.Gimmicks.Where(static thing => thing != null && !thing.IsDead && thing.IsBattleConditionGimmick).ToArray();
        var cause = Array.Find(things, static thing => thing.Region.HasFlag(REGION.ENEMY_GIMMICK));
        if (cause != null)
            return cause;
        return last = Battle.Enemies.Where(enemy => enemy != null && !enemy.IsDead
            && !(Battle.IsOsd && enemy.Node.Position.X < player.Node.Position.X - StrikingRange)
            && !enemy.IsDown && enemy.IsTargetable() && !enemy.IsAllInvalid(player))
            .MinBy(enemy => Distance(enemy, player) + Guarding * things.Sum(guarded => Distance(enemy, guarded)) - (enemy == last ? Loyalty : 0f));
    }

    static float Distance(BattleCharacterBase one, BattleCharacterBase other) =>
        Vector3.Distance(one.Node.Position with { Y = 0f }, other.Node.Position with { Y = 0f });

    /// <summary>Somebody rested takes over from who is hurt, or from whose light the foe doesn't mind.</summary>
    void Call(BattlePlayer player, BattleCharacterBase foe)
    {
        for (var i = 0; i < Battle.BackGroundPlayers.Count; i++)
        {
            var waiting = Battle.BackGroundPlayers[i];
            if (waiting.IsDead || waiting.SwitchCoolTimeRate < 1f || waiting.HpRate < LowHealth)
                continue;
            if (player.HpRate < LowHealth || IsFeared(waiting, foe) && !IsFeared(player, foe))
            {
                if (picture % 4 < 2)
                    held.Add(i == 0 ? Key.A : Key.S);
                return;
            }
        }
    }

    static bool IsFeared(BattlePlayer player, BattleCharacterBase foe) =>
        player.CharacterVo?.m_chara_mast_VO?.resonance_element is { } light && compatibility_mast_Proxy.HasWeakPoint(foe.Races ?? [], light);

    Vector2 WalkOn(BattlePlayer player) => Around(player, new(Battle.Map.IsReverseScroll ? -1f : 1f, 0f));

    /// <summary>Whoever gets no further tries another depth.</summary>
    Vector2 Around(BattlePlayer player, Vector2 way)
    {
        var place = player.Node.Position;
        stuck = !player.IsCommon ? 0 : Vector3.DistanceSquared(place, lastPlace) < 1e-5f ? stuck + 1 : Math.Max(0, stuck - 1);
        lastPlace = place;
        return stuck < 10 ? way : new(way.X * 0.3f, stuck / 40 % 2 == 0 ? 1f : -1f);
    }
}
