/*
 * Introduces a list of people one after another in a single dialog. Begin prepares the dialog in
 * the Ready callback of WithTables, where Introduce shows one person and a tap starts GoOn, which
 * closes the dialog and calls Introduce again while people remain. The summoned form uses the
 * dialog's Gacha calls for opening and closing.
 */
using static Tomoshibi.NewCharaEntryDialogCtrl;

namespace Tomoshibi.Gallery;

/// <summary>People join the player. Start with --installed.</summary>
static class MeetingScenes
{
    /// <summary>Three in a row, the last one awakened.</summary>
    [GalleryScene]
    static void Meeting() => Begin(false, ("c00130", EntryType.NEW), ("c00570", EntryType.NEW), ("c01001", EntryType.AWAKE));

    /// <summary>As the summoning shows them, out of its light.</summary>
    [GalleryScene]
    static void MeetingSummoned() => Begin(true, ("c00440", EntryType.NEW));

    /// <summary>The player has another form of the same person already, and is told about that.</summary>
    [GalleryScene]
    static void MeetingHelp() => Begin(false, ("c00210", EntryType.NEW), ("c00320", EntryType.NEW));

    static void Begin(bool isSummoned, params (string Id, EntryType Type)[] people)
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        canvas.Add<WithTables>().Ready = () =>
        {
            // Exactly two people are taken for two forms of one person, so a scene with two
            // strangers can't be made this way.
            if (people.Length == 2)
                BeOnePerson(people[0].Id, people[1].Id);
            SVO.m_GlimmetAssetBaseUrl = OutGameConst.glimmetAssetBaseUrlLIVE;
            var dialog = Build.Copy<NewCharaEntryDialogCtrl>(assetPath, canvas);
            var next = 0;
            Introduce();

            void Introduce()
            {
                // next moves on at once, so in GoOn it already counts those shown: with three
                // people it is 3 after the last.
                var (id, type) = people[next++];
                dialog.SetButtonCallBack(() => canvas.Get<WithTables>()!.StartRoutine(GoOn()));
                dialog.Setup(chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id)!, type, () =>
                {
                    if (isSummoned)
                        dialog.GachaOpenRq();
                    else
                        dialog.OpenRq(true);
                });
            }

            System.Collections.IEnumerator GoOn()
            {
                if (isSummoned)
                    dialog.GachaCloseRq();
                else
                    dialog.CloseRq(next < people.Length);
                // The same dialog is set up again, so it must be fully closed first.
                yield return Wait.Until(dialog.IsClose);
                if (next < people.Length)
                    Introduce();
            }
        };
    }

    static void BeOnePerson(string first, string second)
    {
        // Gives the second row the first one's group, which makes both count as one person. This
        // must come before the dialog is set up.
        chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(second)!.chara_group_id = chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(first)!.chara_group_id;
        // Empties the saved character ids and sets the help dialog's preference back to 0, so that
        // an earlier run leaves no trace in either.
        CharaProxy.SaveUserCharaIds([]);
        Preferences.Set(OutGameConst.keySpecialCharaChangeHelpDialogOpend, 0);
    }
}
