/*
 * Fills the counters, the condition text and the direction signs of the battle screen. OnMapStart
 * decides which rows are shown and stacks them, UpdateGameTime and OnChangeEnemyNum refresh them,
 * and OnMapClear hides them again. ShowBattleCondition builds its sentence from the map's clear
 * condition. The go sign passes through Opening, Open and Close in m_GuidGoType, which lets a
 * delayed opening notice that it has been called off. Most of the values are read from the running
 * battle and its map, so both must exist before these methods are called.
 */
using System.Collections;
using System.Globalization;

namespace Tomoshibi;

/// <summary>What this map asks for, how much of it is left, and where it goes on.</summary>
public sealed partial class BattleUI
{
    public enum GuidGoType { Close, Open, Opening }

    const float RowHeight = 48f;
    const float GuideDelay = 0.5f;
    /// <summary>
    /// Compared with the time after rounding up, so the colours start when the clock shows 10.
    /// </summary>
    const float LastSeconds = 11f;

    [Wired] Animator m_BattleConditionAnim = null!;
    [Wired] Text m_ConditionText = null!, m_LvUpConditionCountText = null!, m_LvUpConditionCountNum = null!;
    [Wired] Node m_ConditionTextBase = null!;
    [Wired] Animator m_BattleGuideGoRight = null!, m_BattleGuideGoLeft = null!;
    [Wired] Node[] m_RightSideEnemyGuides = [], m_LeftSideEnemyGuides = [];
    [Wired] Node m_NomalDropGroup = null!, m_GoldDropGroup = null!;
    [Wired] Text m_NomalDropNum = null!, m_GoldDropNum = null!;
    [Wired] Node m_WaveGroup = null!, m_GameTimeGroup = null!, m_EnemyNumGroup = null!;
    [Wired] Text m_WaveText = null!, m_WaveNum = null!, m_GameTimeText = null!, m_GameTime = null!, m_EnemyNumText = null!, m_EnemyNum = null!;
    [Wired(Optional = true)] Text? m_WaveNumEffect;
    /// <summary>In a race the rows stand where the map's sign does otherwise.</summary>
    [Wired(Optional = true)] float m_RaceIndent = 44f;
    [Wired] Image m_AutoButtonImage = null!;
    [Wired] Sprite[] m_AutoButtonSprites = [];
    [Wired] Animator m_AutoButtonAnim = null!;
    [Wired(Optional = true)] Color m_TimeLimitFromColor = Color.FromBytes(59, 119, 212, 255), m_TimeLimitToColor = Color.White;
    [Wired(Optional = true)] Color m_AttackTimeLimitFromColor = new(1f, 0f, 0f), m_AttackTimeLimitToColor = Color.White;

    Color m_DefaultGameTimeColor;
    GuidGoType m_GuidGoType;

    public GuidGoType CurrentGuidGoType => m_GuidGoType;
    /// <summary>Where treasures fly to.</summary>
    public Vector3 NomalDropPos => m_NomalDropNum.Node.Parent!.Position;
    public Vector3 GoldDropPos => m_GoldDropNum.Node.Parent!.Position;

    static BattleMap Map => Battle.Map;
    /// <summary>
    /// Chosen afresh on each use, so a sign is closed on the side where it was opened as long as
    /// the scroll direction has not changed in between.
    /// </summary>
    Animator Guide => Map.IsReverseScroll ? m_BattleGuideGoLeft : m_BattleGuideGoRight;

    public void ShowMapNum(int currentNum, int maxNum)
    {
        m_WaveNum.Value = string.Create(CultureInfo.InvariantCulture, $"<size=32>{currentNum}</size>/{maxNum}");
        if (m_WaveNumEffect != null)
            m_WaveNumEffect.Value = currentNum.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Rows that nobody needs leave no gap.</summary>
    public void OnMapStart(BattleMapParam param)
    {
        // Rows hang below the wave row, 48 apart: with that at 0 the time stands at -48 and the
        // enemies at -96, or at -48 if no time is shown.
        var place = m_WaveGroup.LocalPosition;
        if (Battle.IsOsd)
        {
            m_WaveGroup.Active = false;
            // Raised by one row, so that the first row shown takes the height of the hidden wave
            // row.
            place += new Vector3(-m_RaceIndent, RowHeight, 0f);
        }
        if (PutRow(m_GameTimeGroup, Map.IsTimeUpConditionCurrentMap, ref place))
        {
            m_GameTime.Color = m_DefaultGameTimeColor;
            ShowTime((int)param.LimitTime);
        }
        // The row is made active first, because OnChangeEnemyNum does nothing while it is hidden.
        if (PutRow(m_EnemyNumGroup, param.IsEnemyNumView, ref place))
            OnChangeEnemyNum();
        if (Battle.IsOsdCoop && Battle.PvpUICtrl.Alive() is { } race)
        {
            // Shares the rows' parent, so that place means the same spot for it; it goes one row
            // below the last one shown.
            race.TotalCoinGroup.SetParent(m_GameTimeGroup.Parent, keepWorldPlace: false);
            race.TotalCoinGroup.LocalPosition = place - new Vector3(0f, RowHeight, 0f);
            race.TotalCoinGroup.MoveToBack();
        }
        // Bosses come before gimmicks, and the first of either gets the health bar.
        if (Map.IsBoss)
            ShowBossHp(Map.BossEnemies[0]);
        else if (Map.IsGimmickWave && param.m_ClearConditionWaveParam is { Gimmicks: [var thing, ..] })
            ShowBossHp(thing);
    }

    static bool PutRow(Node row, bool isShown, ref Vector3 place)
    {
        row.Active = isShown;
        if (!isShown)
            return false;
        // Moves the caller's place down just for a row that is shown, which is how hidden rows
        // leave no gap.
        place.Y -= RowHeight;
        row.LocalPosition = place;
        return true;
    }

    public void OnMapClear(BattleMapParam param)
    {
        CloseDeadEndBossHp();
        m_EnemyNumGroup.Active = m_GameTimeGroup.Active = false;
    }

    public void OnChangeEnemyNum()
    {
        // Both numbers are added, so enemies counted as ready on the map are in the total as well
        // as those in Battle.EnemyNum.
        if (m_EnemyNumGroup.Active)
            m_EnemyNum.Value = text_mast_Proxy.Format("BATTLE_TEXT_UI_ENEMY_NUM_VALUE", Battle.EnemyNum + Map.MapEnemyReadyNum);
    }

    /// <summary>
    /// Minutes and seconds with two digits each: 125 becomes 02:05.
    /// </summary>
    void ShowTime(int seconds) => m_GameTime.Value = string.Create(CultureInfo.InvariantCulture, $"{seconds / 60:D2}:{seconds % 60:D2}");

    internal void UpdateGameTime()
    {
        // Nothing is redrawn while the battle's time stands still, so the colour rests too.
        if (!Map.IsTimeUpConditionCurrentMap || Battle.GameDeltTime <= 0f)
            return;
        var map = Map.CurrentMapParam!;
        var left = map.LimitTime - Map.GameTime;
        // Rounds up but keeps the fraction: 9.25 left becomes 10.25 and shows 10, while exactly 9
        // stays 9. So 0 appears when the time is really up, and not a second early; an overrun is
        // held at 0.
        var shown = Math.Max(left % 1f > 0f ? left + 1f : left, 0f);
        var seconds = (int)shown;
        ShowTime(seconds);
        if (shown >= LastSeconds)
        {
            // Whoever goes on after a defeat has all the time again.
            m_GameTime.Color = m_DefaultGameTimeColor;
            return;
        }
        var (from, to) = map.m_ClearCondition == CLEAR_CONDITION.GIMMICK_ALIVE
            ? (m_TimeLimitFromColor, m_TimeLimitToColor) : (m_AttackTimeLimitFromColor, m_AttackTimeLimitToColor);
        // The fraction falls from 1 to 0 within each second, so the colour runs from the first to
        // the second and jumps back: at 10.25 it is three quarters of the way. Alpha is set to 1
        // whatever the two colours hold.
        m_GameTime.Color = Color.Lerp(from, to, 1f - (shown - seconds)).WithAlpha(1f);
    }

    public void ShowBattleCondition()
    {
        // A condition without a sentence leaves the text that was there before.
        if (Map.CurrentMapParam.Alive() is { } map && ConditionOf(map) is { } text)
            m_ConditionText.Value = text;
        var isLevelEvent = SVO.IsLvUpEvent;
        m_ConditionTextBase.SetSizeDeltaHeight(isLevelEvent ? Define.CONDITION_TEXT_BASE_LV_UP_HEIGHT : Define.CONDITION_TEXT_BASE_DEFAULT_HEIGHT);
        m_ConditionText.Node.SetSizeDeltaHeight(isLevelEvent ? Define.CONDITION_TEXT_LV_UP_HEIGHT : Define.CONDITION_TEXT_DEFAULT_HEIGHT);
        m_LvUpConditionCountText.Node.Active = m_LvUpConditionCountNum.Node.Active = isLevelEvent;
        if (isLevelEvent && SVO.battle_quest is { } quest)
        {
            var limit = quest.IsLevelLimit ? "LIMIT_" : "";
            // The number of values must fit the text of the chosen key: clears and their limit
            // with LIMIT_, clears alone without it. A missing difficulty row counts as a limit of
            // 0.
            object[] counts = quest.IsLevelLimit ? [quest.AddLvClearCnt, quest.m_battle_quest_dificality_VO?.limit_add_lv_clear_cnt ?? 0] : [quest.clear_cnt];
            m_LvUpConditionCountText.Value = text_mast_Proxy.Format($"LV_UP_EVENT_CONDITION_{limit}COUNT_TEXT", counts);
            m_LvUpConditionCountNum.Value = text_mast_Proxy.Format($"LV_UP_EVENT_CONDITION_{limit}COUNT_NUM", counts);
        }
        m_BattleConditionAnim.SetTrigger("Open");
    }

    static string? ConditionOf(BattleMapParam map)
    {
        // The first gimmick of the wave lends its name. Without one this is null, and the
        // sentences below fall back to those that name nobody.
        var thing = map.m_ClearConditionWaveParam is { Gimmicks: [var first, ..] } ? $"<color=#725fe8>{first.CharaName}</color>" : null;
        var isTimed = map.m_FailedCondition == FAILED_CONDITION.TIME_LIMIT;
        const string Key = "BATTLE_TEXT_MAP_CONDITION_";
        // A time limit changes the wording for gimmicks alone. A boss is named with its level if
        // it is the single one; none or several get the general sentence.
        return map.m_ClearCondition switch
        {
            CLEAR_CONDITION.ALL_KILL => text_mast_Proxy.Get_string(Key + "ALL_KILL"),
            CLEAR_CONDITION.BOSS_KILL => Map.BossEnemies is [var boss]
                ? text_mast_Proxy.Format(Key + "BOSS_KILL", boss.CharaName, boss.Level)
                : text_mast_Proxy.Get_string(Key + "BOSSES_KILL"),
            CLEAR_CONDITION.GIMMICK_KILL => thing is null ? text_mast_Proxy.Get_string(Key + "GIMMICKS_KILL")
                : isTimed ? text_mast_Proxy.Format(Key + "GIMMICK_KILL_INTIME", (int)map.LimitTime, thing)
                : text_mast_Proxy.Format(Key + "GIMMICK_KILL", thing),
            CLEAR_CONDITION.GIMMICK_ALIVE => thing is null ? text_mast_Proxy.Get_string(Key + "TARGETS_ALIVE")
                : isTimed ? text_mast_Proxy.Format(Key + "TARGET_ALIVE_INTIME", (int)map.LimitTime, thing)
                : text_mast_Proxy.Format(Key + "TARGET_ALIVE", thing),
            _ => null,
        };
    }

    public void OnAddDrop()
    {
        // Counted anew from the whole list each time, so a call too many does no harm. One digit
        // gets a leading zero: 7 becomes 07.
        var drops = SVO.m_QuestRegisterBattleVO.m_Drop;
        m_GoldDropNum.Value = drops.Count(static drop => drop.IsGold).ToString("D2", CultureInfo.InvariantCulture);
        m_NomalDropNum.Value = drops.Count(static drop => drop.IsBronze).ToString("D2", CultureInfo.InvariantCulture);
    }

    public void OnChangeAutoMode(BattleAutoModeCtrl.AUTO_MODE mode)
    {
        // The mode's number serves both the animator and the sprite list. A mode without a sprite
        // keeps the picture it had.
        m_AutoButtonAnim.SetInteger("Auto", (int)mode);
        if (m_AutoButtonSprites.ElementAtOrDefault((int)mode) is { } sprite)
            m_AutoButtonImage.Sprite = sprite;
    }

    public void ShowGuidGo(bool isReverseScroll)
    {
        m_GuidGoType = GuidGoType.Opening;
        StartRoutine(OpenGuide());
        ClearEnemyGuide();
    }

    IEnumerator OpenGuide()
    {
        yield return Wait.Seconds(GuideDelay);
        // Hiding the sign during the delay sets Close, and showing it at once sets Open; in both
        // cases this late opening is dropped.
        if (m_GuidGoType == GuidGoType.Opening)
            ShowGuidGoNoDelay();
    }

    public void ShowGuidGoNoDelay()
    {
        m_GuidGoType = GuidGoType.Open;
        // A pause silences the sign but does not keep it from opening.
        if (!Battle.IsPause)
            Battle.SoundManager.PlaySe2D(Define.GO_SIGN_SE, 1f, 1f);
        // A trigger stays set until the animator uses it, so a Close still waiting could shut the
        // sign right after it opens. HideGuidGo does the same the other way round.
        Guide.ResetTrigger("Close");
        Guide.SetTrigger("Open");
    }

    public void HideGuidGo()
    {
        m_GuidGoType = GuidGoType.Close;
        Battle.SoundManager.StopSE(Define.GO_SIGN_SE);
        Guide.ResetTrigger("Open");
        Guide.SetTrigger("Close");
    }

    public void ClearEnemyGuide() => SetEnemyGuide([], []);

    /// <summary>Marks at the edges, where somebody stands beyond them.</summary>
    public void SetEnemyGuide(List<Vector3> rightEnemyPos3DList, List<Vector3> leftEnemyPos3DList)
    {
        Mark(m_RightSideEnemyGuides, rightEnemyPos3DList);
        Mark(m_LeftSideEnemyGuides, leftEnemyPos3DList);
    }

    void Mark(Node[] marks, List<Vector3> places)
    {
        // Walks the marks and not the places: spare marks are hidden, and places beyond the number
        // of marks get none.
        for (var i = 0; i < marks.Length; i++)
        {
            var isShown = i < places.Count;
            // Hidden by flattening it to no height, so the node stays active; the other two scales
            // are kept.
            marks[i].LocalScale = marks[i].LocalScale with { Y = isShown ? 1f : 0f };
            // Just the height follows the enemy on the screen; sideways the mark stays on its
            // anchor at the edge.
            if (isShown)
                marks[i].AnchoredPosition = new(0f,
                    CameraUtil.WorldPosToCanvasLocalPosForBattle(Battle.BattleCamera.TargetCamera, Battle.Canvas, places[i], Node).Y);
        }
    }
}
