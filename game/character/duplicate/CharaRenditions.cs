using System.Collections;

namespace Tomoshibi;

/// <summary>
/// Whoever has come is introduced, one after another: new companions first, then those whose light has grown, then those who became wicks.
/// A page runs <see cref="Show"/> as a routine and goes on when it is over.
/// </summary>
/// <param name="layer">Where the dialogs lie; they stay for the next time.</param>
public sealed class CharaRenditions(Node layer)
{
    NewCharaEntryDialogCtrl? m_NewCharaEntryDialogCtrl;
    CharaRankUpDialogCtrl? m_CharaRankUpDialogCtrl;
    CharaSoulDialogCtrl? m_CharaSoulDialogCtrl;

    /// <summary>Marks new companions in the lists of people, until somebody looks at them.</summary>
    public static void MarkAsNew(IEnumerable<CharaRewardVO> newcomers)
    {
        var known = CharaProxy.LoadNewCharaIds();
        var added = newcomers.Select(static reward => reward.chara_id).Where(id => !known.Contains(id)).Distinct().ToList();
        if (added.Count > 0)
            CharaProxy.SaveNewCharaIds([.. known, .. added]);
    }

    /// <param name="people">In the order in which they are shown, within each kind.</param>
    public IEnumerator Show(IReadOnlyCollection<CharaRewardVO> people)
    {
        var newcomers = people.Where(static person => person.isNew).ToList();
        for (var i = 0; i < newcomers.Count; i++)
        {
            var goesOn = i < newcomers.Count - 1;
            yield return Introduce(newcomers[i], static dialog => dialog.OpenRq(true), dialog => dialog.CloseRq(goesOn));
        }
        var grown = people.Where(static person => !person.isNew && person.isLimitOver).ToList();
        for (var i = 0; i < grown.Count; i++)
            yield return ShowGrowth(grown[i], i < grown.Count - 1);
        var wicks = people.Where(static person => person is { isNew: false, isLimitOver: false, isSoul: true }).ToList();
        foreach (var wick in wicks)
            yield return ShowWick(wick);
        if (wicks.Count == 0 || m_CharaSoulDialogCtrl == null)
            yield break;
        m_CharaSoulDialogCtrl.CloseRq(null);
        yield return Wait.Until(() => m_CharaSoulDialogCtrl.IsClose());
    }

    /// <summary>Somebody steps out of a flash of light, which goes when he is ready.</summary>
    public IEnumerator Meet(CharaRewardVO person, Action ready)
    {
        if (chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(person.chara_id) is null)
            ready();
        return Introduce(person, dialog =>
        {
            ready();
            dialog.GachaOpenRq();
        }, static dialog => dialog.GachaCloseRq());
    }

    IEnumerator Introduce(CharaRewardVO person, Action<NewCharaEntryDialogCtrl> open, Action<NewCharaEntryDialogCtrl> close)
    {
        if (chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(person.chara_id) is not { } row)
            yield break;
        SA.m_APILoadingCtrl.OpenRq();
        var dialog = Get(ref m_NewCharaEntryDialogCtrl, NewCharaEntryDialogCtrl.assetPath);
        bool isReady = false, isSeen = false;
        dialog.SetButtonCallBack(() => isSeen = true);
        dialog.Setup(row, row.get_type == 1 ? NewCharaEntryDialogCtrl.EntryType.AWAKE : NewCharaEntryDialogCtrl.EntryType.NEW, () => isReady = true);
        yield return Wait.Until(() => isReady && dialog.IsSpecialCharacterLoadComplete() && !SA.m_SoundManagerCtrl.m_IsLoading);
        SA.m_APILoadingCtrl.CloseRq();
        foreach (var address in dialog.GetErrorUrlList().ToList())
        {
            var isTold = false;
            SA.m_APIErrorDialogCtrl.OpenBannerLoadErrorDialog(() => isTold = true, address);
            yield return Wait.Until(() => isTold);
        }
        open(dialog);
        yield return Wait.Until(() => isSeen);
        close(dialog);
        yield return Wait.Until(() => dialog.IsClose());
    }

    IEnumerator ShowGrowth(CharaRewardVO person, bool goesOn)
    {
        var dialog = Get(ref m_CharaRankUpDialogCtrl, "CommonUI/CharaRankUpDialogPrefab");
        bool isReady = false, isSeen = false;
        dialog.SetButtonCallBack(() => isSeen = true);
        dialog.Setup(person, () => isReady = true);
        yield return Wait.Until(() => isReady);
        dialog.OpenRq(true);
        yield return Wait.Until(() => isSeen);
        dialog.CloseRq(goesOn);
        yield return Wait.Until(() => dialog.IsClose());
    }

    /// <summary>The dialog stays open for the next one.</summary>
    IEnumerator ShowWick(CharaRewardVO person)
    {
        var dialog = Get(ref m_CharaSoulDialogCtrl, "CommonUI/CharaSoulDialogPrefab");
        var isSeen = false;
        dialog.SetButtonCallBack(() => isSeen = true);
        dialog.Setup(person, null);
        if (dialog.IsClose())
        {
            dialog.OpenRq(null);
            yield return Wait.Until(() => dialog.IsOpen());
        }
        dialog.RequestUpdate();
        // The one before rests there until the next one begins to land. Taps count once it has.
        yield return Wait.Until(() => !dialog.IsUpdateItem());
        yield return Wait.Until(() => dialog.IsUpdateItem());
        isSeen = false;
        yield return Wait.Until(() => isSeen);
    }

    T Get<T>(ref T? dialog, string template) where T : Component
    {
        if (dialog == null)
            dialog = PrefabHolder.InstantiatePrefabTo<T>(template, layer);
        return dialog;
    }
}
