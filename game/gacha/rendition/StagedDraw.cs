namespace Tomoshibi;

/// <summary>What the flows of one rendition share: the draw, which of its prizes is on the stage, and the steps that are due after a while.</summary>
public sealed class StagedDraw(Component scene)
{
    /// <summary>From here on the camera is in a hurry, unless it is for the rarest.</summary>
    const int CAMERA_ZOOM_SPEED_UP_COUNT = 1;

    public GachaResultResponseVO m_GachaResultResponseVO { get; set; } = new();
    public GachaButtonType m_GachaButtonType { get; set; }
    public int m_RewardIndex { get; set; }
    /// <summary>The player wants to see no more of the stage.</summary>
    public bool m_IsSkip { get; set; }
    public bool m_CanSkip { get; set; } = true;
    /// <summary>The prize on the stage has been seen.</summary>
    public bool IsSeen { get; set; }

    public List<RewardBase> Prizes => m_GachaResultResponseVO.gacha;
    public RewardBase? Prize => Prizes.ElementAtOrDefault(m_RewardIndex);
    public RarityType Rarity => Prize is { } prize ? GetRewardRarity(prize) : RarityType.NON;
    public bool IsFast => m_RewardIndex >= CAMERA_ZOOM_SPEED_UP_COUNT && Rarity != RarityType.UR;
    public bool IsLastRendition => m_RewardIndex + 1 >= Prizes.Count;
    /// <summary>No prize is left.</summary>
    public bool IsAllSpine => m_RewardIndex >= Prizes.Count;

    public static RarityType GetRewardRarity(RewardBase prize) => (RarityType)(prize.m_RewardType switch
    {
        RewardType.CHARA => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(prize.m_RewardId)?.rarity,
        RewardType.ACCESSORY => accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(prize.m_RewardId)?.rarity,
        _ => null,
    } ?? 0);

    /// <summary>Unless it is forgotten before.</summary>
    public void After(float seconds, Action step) => scene.CallLater(step, seconds);
    public void Run(System.Collections.IEnumerator steps) => scene.StartRoutine(steps);
    public void ForgetSteps() => scene.StopAllRoutines();
}
