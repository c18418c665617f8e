/*
 * Shows one racer's coins, item and arrival on a panel over his face. Init ties the panel to a
 * racer and draws everything once; afterwards SetCoinNum, SetItem and SetPvpGoalIcon bring in
 * changes, and Update redraws the coins while the counter runs. The layout depends on the mode: a
 * single text such as ×12 against each other, or the own coins, a slash and the limit when run
 * together.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Lies over a racer's face: coins, what he holds, and whether he has arrived.</summary>
public sealed class BattleUICharacterPvp : Component
{
    [Wired] Text m_CoinNumText = null!, m_CoinNumTextLeft = null!, m_CoinNumTextRight = null!;
    [Wired(Optional = true)] Animator? m_MaxCoinFrameLight;
    [Wired(Optional = true)] Image? m_ItemIcon;
    [Wired] Node m_PvpGoalIcon = null!;

    bool m_IsInit;
    readonly BattlePvpCoinCounter m_CoinCounter = new();

    public BattlePvpPlayerCtrl? PvpPlayer { get; set; }

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public void Init(BattlePvpPlayerCtrl? pvpPlayerCtrl)
    {
        m_IsInit = true;
        PvpPlayer = pvpPlayerCtrl;
        // A panel without a racer stays as the prefab left it, and Update passes it over too.
        if (pvpPlayerCtrl is null)
            return;
        m_CoinCounter.Init(pvpPlayerCtrl.Coin);
        m_CoinNumTextLeft.SetActive(Battle.IsOsdCoop);
        m_CoinNumTextRight.SetActive(Battle.IsOsdCoop);
        if (Battle.IsOsdCoop)
        {
            (m_CoinNumText.Place, m_CoinNumText.Value) = (TextPlace.MiddleCenter, "/");
            m_CoinNumTextRight.Value = pvpPlayerCtrl.LimitCoin.ToString(CultureInfo.InvariantCulture);
        }
        DrawCoinNum(m_CoinCounter.DrawCoinNum);
        UpdateCoinFrame();
        SetItem(pvpPlayerCtrl.PvpItem);
        SetPvpGoalIcon(false);
    }

    protected override void Update()
    {
        if (m_IsInit && PvpPlayer is not null && m_CoinCounter.Update())
            DrawCoinNum(m_CoinCounter.DrawCoinNum);
    }

    public void DrawCoinNum(int coinNum)
    {
        if (Battle.IsOsdVs)
            m_CoinNumText.Value = string.Create(CultureInfo.InvariantCulture, $"×{coinNum}");
        else
            m_CoinNumTextLeft.Value = coinNum.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>The shown number runs after it.</summary>
    public void SetCoinNum(int coinNum)
    {
        // The light goes by the racer's own IsCoinMax and not by coinNum, so his coins have to be
        // up to date before this is called. It doesn't wait for the running number.
        UpdateCoinFrame();
        m_CoinCounter.Set(coinNum);
    }

    public void UpdateCoinFrame()
    {
        if (m_MaxCoinFrameLight == null)
            return;
        m_MaxCoinFrameLight.Node.Active = Battle.IsOsdCoop && PvpPlayer is { IsCoinMax: true };
        if (m_MaxCoinFrameLight.Node.Active)
            BattleUtili.SetAnimTimeForButtonLight(m_MaxCoinFrameLight);
    }

    public void SetItem(PVP_ITEM_TYPE item)
    {
        if (m_ItemIcon == null)
            return;
        // A missing display or an item without an entry in the icon list gives no sprite instead
        // of an exception.
        m_ItemIcon.Sprite = Battle.PvpUICtrl.Alive()?.PvpItemIcons.ElementAtOrDefault((int)item);
        m_ItemIcon.Node.Active = item != PVP_ITEM_TYPE.NON;
    }

    public void SetPvpGoalIcon(bool _isActive)
    {
        m_PvpGoalIcon.Active = _isActive;
        if (!_isActive || m_PvpGoalIcon.Get<Animator>() is not { } light)
            return;
        // Against each other the icon shows with its Animator switched off, so it stays still.
        light.Enabled = Battle.IsOsdCoop;
        if (light.Enabled)
            BattleUtili.SetAnimTimeForButtonLight(light);
    }
}
