/*
 * Keeps the buffs an actor carries, attaches and ends them, and answers questions about them.
 * Texts and master rows lead to AttachBuffFromVo, which may refuse a buff, scales it by the resist
 * list, ends the groups it cancels, merges it with its like and passes it to AttachBuffDirect. The
 * ways to end one meet in the DetachBuff that takes an entry, which removes it first and then
 * tells the owner, and which may set off further ends. The parent may be null for somebody off the
 * field; sounds and the owner's callback are then left out.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Tomoshibi;

/// <summary>All that helps or hinders an actor, in the order in which it came.</summary>
public sealed partial class BattleBuff
{
    /// <summary>
    /// Any time below zero would do: Update reports the end only when a time goes from above zero
    /// to zero or less, which this can't.
    /// </summary>
    const float Endless = -1f;
    const float Percent = 100f;

    readonly List<BattleBuffData> m_BuffList = [];
    /// <summary>
    /// One id may stand here several times, and AttachBuffFromVo multiplies by each match: two time
    /// rates of 0.5 leave a quarter of the time.
    /// </summary>
    List<BuffResist> m_BuffResistList = [];
    BattleCharacterBase? m_Parent;
    CharaVO? m_ParentCharaVO;
    int m_TordekaDetachBuffCount;
    bool m_IsForceMotionChange;

    public BattleBuff(BattleCharacterBase? parent = null, string? timeRateForm = null, string? paramRateForm = null) =>
        Init(parent, null, timeRateForm, paramRateForm);

    /// <summary>Each end of a buff is a line in the log, with what caused it.</summary>
    public static bool IsEndTold { get; set; }

    public List<BattleBuffData> BuffList => m_BuffList;
    public List<BuffResist> BuffResistList => m_BuffResistList;
    public int TordekaDetachBuffCount { get => m_TordekaDetachBuffCount; set => m_TordekaDetachBuffCount = value; }
    public bool IsForceMotionChange { get => m_IsForceMotionChange; set => m_IsForceMotionChange = value; }
    public Color BodyColor { get; private set; } = Color.White;

    /// <param name="parentCharaVO">For somebody who isn't on the field; an actor knows himself.</param>
    public void Init(BattleCharacterBase? parent, CharaVO? parentCharaVO, string? timeRateForm, string? paramRateForm)
    {
        (m_Parent, m_ParentCharaVO, BodyColor) = (parent, parentCharaVO, Color.White);
        // Nothing is cleared first, so a second Init adds to the rates of the first.
        foreach (var (id, rate) in ReadRates(timeRateForm))
            m_BuffResistList.Add(new(id, rate, 1f));
        // A strength rate joins the first entry that already has the id, so "a:50" in both texts
        // makes one entry with 0.5 and 0.5. An id new to the list gets a time rate of 1, which
        // leaves time alone.
        foreach (var (id, rate) in ReadRates(paramRateForm))
            if (m_BuffResistList.FindIndex(resist => resist.BuffId == id) is >= 0 and var known)
                m_BuffResistList[known] = m_BuffResistList[known].SetParameRate(rate);
            else
                m_BuffResistList.Add(new(id, 1f, rate));
    }

    public void InitForOutGame(CharaVO parentCharaVO) => Init(null, parentCharaVO, null, null);

    /// <summary>"name:percent" with commas between.</summary>
    static IEnumerable<(string Id, float Rate)> ReadRates(string? form)
    {
        if (form.IsNullOrNullStringOrEmpty())
            yield break;
        foreach (var item in form.Split(','))
        {
            // "a:50" gives 0.5. A missing or unreadable number gives 0, which is no neutral value:
            // as a time rate it makes AttachBuffFromVo refuse the buff altogether.
            var parts = item.Split(':');
            yield return (parts[0],
                parts.Length > 1 && float.TryParse(parts[1], NumberStyles.Float, CultureInfo.InvariantCulture, out var rate) ? rate / Percent : 0f);
        }
    }

    public void AddBuffResistTimeRate(string buffName, float rate)
    {
        // A rate of about 100 would multiply by 1, so no entry is made for it.
        if (!string.IsNullOrEmpty(buffName) && !MathUtil.IsNear(rate, Percent))
            m_BuffResistList.Add(new(buffName, rate / Percent, 1f));
    }

    public BattleBuff Clone(BattleCharacterBase? parent)
    {
        // The copy shares the resist list itself, so a rate added through either shows in both.
        // The buffs are copied one by one and put in without OnAttach, which keeps their running
        // time, first strength and condition as they were.
        var copy = new BattleBuff { m_Parent = parent, m_ParentCharaVO = m_ParentCharaVO, BodyColor = BodyColor, m_BuffResistList = m_BuffResistList };
        copy.m_BuffList.AddRange(m_BuffList.Select(static entry => entry.CloneNoEffect));
        return copy;
    }

    /// <summary>Buffs of a text, "row" or "row:number" with commas between.</summary>
    public void AttachBuffFromList(string? buffParams) => AttachTargetBuffFromList(buffParams, BUFF_ID.NON);

    public void AttachTargetBuffFromList(string? buffParams, BUFF_ID targetBuff)
    {
        if (buffParams.IsNullOrNullStringOrEmpty())
            return;
        foreach (var item in buffParams.Split(','))
        {
            // The number is read as a whole one; if it is missing or has a fraction, the strength
            // is 1. An unknown row is logged and the rest of the text still counts. BUFF_ID.NON as
            // target lets every type through.
            var parts = item.Split(':');
            if (battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(parts[0]) is not { } row)
                Log.Warning($"there is no buff {parts[0]}");
            else if (targetBuff == BUFF_ID.NON || (int)targetBuff == row.type)
                AttachBuffFromVo(row,
                    parts.Length > 1 && int.TryParse(parts[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var param) ? param : 1f, Endless);
        }
    }

    public void AttachBuffFromBuffMasterId(string buffId, float param)
    {
        if (battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(buffId) is { } row)
            AttachBuffFromVo(row, param, Endless);
        else
            Log.Warning($"there is no buff {buffId}");
    }

    /// <summary>Null when the actor refuses it.</summary>
    public BattleBuffData? AttachBuffFromVo(battle_buff_mast_VO buffVo, float param, float time, Action<BattleBuffData>? funcSetEffect = null,
        bool attachChecked = false, BattleCharacterBase? rootAttacker = null, BattleSkill? rootBattleSkill = null, BattleCharacterBase? attacker = null)
    {
        // A caller that has made this check already passes attachChecked, and the buff is then not
        // refused here.
        if (!attachChecked && !CheckBuffAttachCondition(m_Parent, m_ParentCharaVO, this, buffVo))
            return null;
        // Tells a zero the caller asked for, which may pass, from a zero made by resistance, which
        // is refused. An endless buff is refused the same way: -1 times a rate of 0 is -0, and
        // that equals 0.
        var wished = time;
        foreach (var resist in m_BuffResistList)
            if (resist.BuffId == buffVo.resist_id)
            {
                time *= resist.TimeRate;
                param *= resist.ParamRate;
            }
        // Nothing is left of it; an entry that begins without time would never end.
        if (time == 0f && wished != 0f)
            return null;
        // Runs before the new entry is in the list, so a buff may name its own group: older ones
        // of that group go and the new one stays. Group 0 stands for none.
        foreach (var group in buffVo.cancel_group_id)
            if (group != 0)
                DetachBuff(group, (BUFF_CANCEL_CONDITION)buffVo.cancel_group_condition, rootAttacker, buffVo.id);

        // The kind must be set before Init, which looks at it when it reads the parameters.
        var entry = new BattleBuffData { BuffId = (BUFF_ID)buffVo.type, Param = param, EffectTime = time };
        entry.Init(buffVo, rootAttacker, rootBattleSkill, attacker);
        funcSetEffect?.Invoke(entry);
        // Must come before the attaching: Merge ends the entries of this kind, which would take
        // the new one too, and OnAttach copies the merged strength into DefaultParam.
        Merge(entry);
        AttachBuffDirect(entry);
        switch (entry.BuffId)
        {
            case BUFF_ID.CHAIN_COMBO_CONDITION_DISABLE: ChainComboConditionDisable(); break;
            case BUFF_ID.CHAIN_COMBO_V2_CONDITION_DISABLE: ChainComboV2ConditionDisable(); break;
            case BUFF_ID.RESET_MULTIPLE_BURNING_TIME: ResetMultipleBurningTime(entry); break;
        }
        return entry;
    }

    public BattleBuffData AttachBuffFromID(BUFF_ID buffId, float param, float time)
    {
        // Without a row there is no refusal, resistance or cancelling of groups, and the condition
        // is always met.
        var entry = new BattleBuffData { BuffId = buffId, Param = param, EffectTime = time };
        Merge(entry);
        AttachBuffDirect(entry);
        return entry;
    }

    /// <summary>Of some kinds one entry carries all.</summary>
    void Merge(BattleBuffData entry)
    {
        if (!entry.IsMixParam)
            return;
        // The sum has to be read before the old entries go. With 30 carried, 20 new and a limit of
        // 40, the new entry gets min(50, 40) = 40 and then stands alone.
        entry.Param += GetBuffParamSum(entry.BuffId, 1f);
        if (entry.BuffId == BUFF_ID.COUNT_BUFF && IsBuff(BUFF_ID.COUNT_LIMIT_BUFF))
            entry.Param = Math.Min(entry.Param, GetBuffParamSum(BUFF_ID.COUNT_LIMIT_BUFF, 1f));
        DetachBuff(entry.BuffId);
    }

    public void AttachGroundBuff(BattleBuffData buff) => AttachBuffDirect(buff);

    public void AttachBuffDirect(BattleBuffData buff)
    {
        // An entry that is in the list already is left as it is: its time doesn't start again and
        // no sound is played.
        if (m_BuffList.Contains(buff))
            return;
        // Comes before the Add, so a condition that looks through the owner's buffs doesn't find
        // this one yet.
        buff.OnAttach(m_Parent);
        m_BuffList.Add(buff);
        EnableTopPriorityEffect();
        // What somebody brings along is there before the curtain rises, and begins in silence.
        if (SQ_BattleCtrl.Instance != null && SQ_BattleCtrl.Instance.m_Mode > SQ_BattleCtrl.MODE.LOAD_LOOP)
            Play(buff.BuffVo?.start_se_id);
    }

    void Play(string? sound)
    {
        if (!sound.IsNullOrNullStringOrEmpty() && m_Parent != null && SQ_BattleCtrl.Instance != null)
            SQ_BattleCtrl.Instance.SoundManager.PlaySe(sound, m_Parent.Node.Position, 1f, 1f);
    }

    /// <summary>One after the other: what ends may take others with it.</summary>
    bool DetachEach(Predicate<BattleBuffData> isMeant, string cause, bool isFastDelete = false)
    {
        var isAny = false;
        // Searches from the start each time, because one end can remove several entries and would
        // break a running enumeration. It comes to an end since DetachBuff takes the found entry
        // out before anything else.
        while (m_BuffList.Find(isMeant) is { } entry)
        {
            DetachBuff(entry, false, false, isFastDelete, cause);
            isAny = true;
        }
        return isAny;
    }

    /// <summary>
    /// ATTACKER_MATCH spares the entries of other attackers, but only if an attacker is given; with
    /// null the whole group goes. Entries without a row belong to no group and stay.
    /// </summary>
    public void DetachBuff(int groupId, BUFF_CANCEL_CONDITION cond, BattleCharacterBase? attacker, [CallerMemberName] string cause = "") =>
        DetachEach(entry => entry.BuffVo?.group_id == groupId
            && (cond != BUFF_CANCEL_CONDITION.ATTACKER_MATCH || attacker == null || entry.RootAttacker == attacker), cause);

    public void DetachBuff(BUFF_ID buffId, [CallerMemberName] string cause = "") => DetachEach(entry => entry.BuffId == buffId, cause);
    /// <summary>
    /// Endless buffs have a time below zero and so outlive this.
    /// </summary>
    public void DetachBuffOnDeadEnd() => DetachEach(static entry => entry.EffectTime > 0f, nameof(DetachBuffOnDeadEnd));

    /// <summary>What the other side has done to the owner for a while.</summary>
    public bool DetachBuffOnClearSkill() =>
        DetachEach(entry => entry.EffectTime > 0f && entry.RootAttacker != null && m_Parent != null && !entry.RootAttacker.Region.IsFriend(m_Parent.Region),
            nameof(DetachBuffOnClearSkill), isFastDelete: true);

    /// <param name="cause">The row of another buff, or whoever asks for the end.</param>
    public void DetachBuff(BattleBuffData buff, bool isEffectTimeUp, bool isWeek, bool isFastDelete, [CallerMemberName] string cause = "")
    {
        // Removing first makes each end happen once. Rows may cancel each other's groups, or their
        // own, and the chain still stops because an entry that is gone can't be found again.
        if (!m_BuffList.Remove(buff))
            return;
        if (IsEndTold)
            Log.Info(string.Create(CultureInfo.InvariantCulture,
                $"{(m_Parent == null ? "nobody" : m_Parent.Name)} loses {buff.BuffVo?.id} ({buff.BuffId}), {Math.Max(0f, buff.EffectTime):0.0} s left: {(isEffectTimeUp ? "time is up" : cause)}"));
        EnableTopPriorityEffect();
        Play(buff.BuffVo?.end_se_id);
        if (m_Parent != null)
            m_Parent.OnDetachBuff(buff, true, isEffectTimeUp, isFastDelete);
        // Only counted up here; whoever reads it sets it back through the property.
        if (buff.BuffId == BUFF_ID.TORDEKA_VOMIT)
            m_TordekaDetachBuffCount++;
        // Or-ed in, so that the end of another buff doesn't wipe out a request still waiting. It
        // stays true until somebody clears it through the property.
        m_IsForceMotionChange |= buff.BuffId == BUFF_ID.FORCE_MOTION_CHAMGE;
        // The follow-up ends come last, when this one is fully dealt with. They use the condition
        // of the ended row and its root attacker, so under ATTACKER_MATCH only buffs of that same
        // attacker follow.
        if (buff.BuffVo is { cancel_on_detach: not 0 and var group } row)
            DetachBuff(group, (BUFF_CANCEL_CONDITION)row.cancel_group_condition, buff.RootAttacker, row.id);
    }

    /// <summary>Asked hundreds of times a picture, so nothing is made for it.</summary>
    public bool IsBuff(BUFF_ID buffId)
    {
        // A plain loop, because a lambda would have to capture buffId and allocate on each call,
        // while the list's own enumerator is a struct.
        foreach (var entry in m_BuffList)
            if (entry.BuffId == buffId && entry.m_EnableCondition)
                return true;
        return false;
    }

    public bool IsBuff(battle_buff_mast_VO buffVo) => m_BuffList.Exists(entry => entry.BuffVo == buffVo);
    /// <summary>Whether it holds or not.</summary>
    public bool CheckBuff(BUFF_ID buffId) => m_BuffList.Exists(entry => entry.BuffId == buffId);
    /// <summary>
    /// Entries made by AttachBuffFromID or by Clone have no root attacker and so never count here.
    /// </summary>
    public bool IsSelfPlayerBuff(BUFF_ID buffId) =>
        m_BuffList.Exists(entry => entry.BuffId == buffId && entry.m_EnableCondition && entry.RootAttacker != null
            && entry.RootAttacker.CharacterType == BattleCharacterBase.CHARACTER_TYPE.PLAYER);
    /// <summary>
    /// Doesn't ask whether the condition holds. An entry that names no races from paramStartIndex
    /// on fits every target.
    /// </summary>
    public bool CheckRaceTarget(BattleCharacterBase target, BUFF_ID buffId, int paramStartIndex) =>
        m_BuffList.Exists(entry => entry.BuffId == buffId && entry.CheckRaceTarget(target, paramStartIndex));
    public bool GetBuffByCountDownType(BUFF_COUNT_DOWN countDownType) => m_BuffList.Exists(entry => entry.CountDownType == countDownType);
}
