namespace Tomoshibi;

/// <summary>What a racer finds, holds and throws.</summary>
public sealed partial class BattlePvpPlayerCtrl
{
    bool m_IsWaitSetIcon, m_IsUsedShadowSuperSkill;
    /// <summary>Seconds that the present item has been held.</summary>
    float m_AutoItemUseCount;

    public PVP_ITEM_TYPE PvpItem { get; private set; }
    public bool UsedShadowSuperSkill => m_IsUsedShadowSuperSkill;
    /// <summary>The button shows how long something lasts, and can't show an item meanwhile.</summary>
    public bool IsSuperSkillGaugeDecreasing => m_Parent.HasBuff(BUFF_ID.SUPER_SKILL_BUTTON_TIME_COUNT) || m_Parent.HasBuff(BUFF_ID.ORIGINAL_COMBO);

    bool CanUseItem => !IsGoal && PvpItem is PVP_ITEM_TYPE.COIN_BOM or PVP_ITEM_TYPE.SPIDER_WEB && !SA.m_PhotonNetworkCtrl.IsAnyLock();

    /// <summary>Somebody has fallen: perhaps something lies there. Whose news the room hears first gets it.</summary>
    public void CheckItem(BattleCharacterBase target)
    {
        var item = BattlePvpDropCoinParam.Of(target).Alive()?.Item ?? PVP_ITEM_TYPE.NON;
        if (item == PVP_ITEM_TYPE.RANDOM)
            item = GetRandomItem(Battle.IsOsdCoop ? Define.OSD_COOP_ITEM_LIST : Define.OSD_VS_ITEM_LIST,
                m_IsUsedShadowSuperSkill ? PVP_ITEM_TYPE.SUPER_SKILL : PVP_ITEM_TYPE.NON);
        if (item != PVP_ITEM_TYPE.NON)
            SA.m_PhotonNetworkCtrl.SendGetPvPItem(m_Parent, item, target);
    }

    public static PVP_ITEM_TYPE GetRandomItem(IReadOnlyList<PVP_ITEM_TYPE> itemList, PVP_ITEM_TYPE excludeItem)
    {
        PVP_ITEM_TYPE[] left = [.. itemList.Where(item => item != excludeItem)];
        return left.Length > 0 ? left[Dice.Range(0, left.Length)] : itemList[0];
    }

    public void SetItem(PVP_ITEM_TYPE itemType, bool isSuperSkill)
    {
        if (itemType == PVP_ITEM_TYPE.NON && PvpItem != PVP_ITEM_TYPE.NON)
            TotalItemUseCount++;
        (PvpItem, m_AutoItemUseCount) = (itemType, 0f);
        if (!IsUIEnable)
        {
            if (Face.Alive() is { } face)
                face.SetItem(itemType);
        }
        else if (IsSuperSkillGaugeDecreasing)
            m_IsWaitSetIcon = true;
        else
            Battle.m_BattleUI.SuperSkilllButton.SetItem(itemType, isSuperSkill);
    }

    void ShowWaitingItem()
    {
        if (!m_IsWaitSetIcon || IsSuperSkillGaugeDecreasing)
            return;
        m_IsWaitSetIcon = false;
        Battle.m_BattleUI.SuperSkilllButton.SetItem(PvpItem, false);
    }

    /// <summary>The press stays good for a moment while a great art holds everybody.</summary>
    void UpdateItem()
    {
        if (!CanUseItem || IsSuperSkillGaugeDecreasing || m_Parent.Input.SuperSkillButtonLastPressTime >= Battle.ScaledPreInputTime)
            return;
        m_Parent.Input.SuperSkillButtonLastPressTime = IBattleInput.Never;
        UseItem();
    }

    /// <summary>Who is led by the game doesn't keep anything for long.</summary>
    void UpdateAutoUseItem()
    {
        if (!CanUseItem || Battle.IsEvent)
            return;
        m_AutoItemUseCount += Clock.Delta;
        if (m_AutoItemUseCount >= Race.CpuItemUseTime && m_Parent.IsNpc && SVO.battle_coop_party is { IsMasterClient: true })
            UseItem();
    }

    /// <summary>With nobody to throw it at, it is kept.</summary>
    void UseItem()
    {
        if (PvpItem == PVP_ITEM_TYPE.SPIDER_WEB ? UseSpiderWeb() : UseCoinBomb())
            OnUseItemCoinLost();
    }

    /// <summary>The foremost of the others who still run.</summary>
    public BattlePlayer? GetItemTarget()
    {
        BattlePlayer? arrived = null;
        foreach (var player in Race.GetOrderPlayers())
        {
            if (player == null || player == m_Parent)
                continue;
            if (player.PvpCtrl is { IsGoal: false })
                return player;
            if (arrived == null)
                arrived = player;
        }
        return arrived;
    }

    /// <summary>In company it is for what stands around.</summary>
    public bool UseCoinBomb()
    {
        var target = Battle.IsOsdCoop ? m_Parent : GetItemTarget();
        if (target == null)
            return false;
        SA.m_PhotonNetworkCtrl.SendUseBomCoin(m_Parent, target.Node.Position, Race.CoinBomNum);
        SetItem(PVP_ITEM_TYPE.NON, false);
        return true;
    }

    public bool UseSpiderWeb()
    {
        var target = GetItemTarget();
        if (target == null)
            return false;
        SA.m_PhotonNetworkCtrl.SendUseSpiderWeb(m_Parent, target);
        SetItem(PVP_ITEM_TYPE.NON, false);
        return true;
    }

    /// <summary>The great art has begun, and it was the item that allowed it.</summary>
    public void UseSuperSkill()
    {
        if (IsSuperSkillGaugeDecreasing || PvpItem != PVP_ITEM_TYPE.SUPER_SKILL)
            return;
        OnSuperSkillCoinLost();
        SA.m_PhotonNetworkCtrl.SendUseSuperSkill(m_Parent);
        SetItem(PVP_ITEM_TYPE.NON, true);
        m_IsUsedShadowSuperSkill |= m_Parent.HasBuff(BUFF_ID.SHADOW_SUPER_SKILL);
    }
}
