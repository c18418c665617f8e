/*
 * Gallery scenes that run the game's loading screens over a plain backdrop. Begin builds the
 * canvas and returns a Director, and a scene then hands it a Step, run every few seconds, and
 * sometimes a Frame, run on each update. The steps ask a loading controller held by SA to open,
 * and some first look at its present state, so the scenes keep no open or closed flag of their
 * own. Scenes that need tables or pictures prepare them before they set the step that uses them.
 */
namespace Tomoshibi.Gallery;

/// <summary>What lies over the screen while something loads.</summary>
static class LoadingScenes
{
    /// <summary>Covers and uncovers, each time with another lantern-bearer.</summary>
    [GalleryScene]
    static void ChangeOfScenes() => Begin().Step = Change;

    /// <summary>
    /// Reads the curtain's own state at each step, so an open one is asked to close and a closed
    /// one to open, whatever happened in between.
    /// </summary>
    static void Change()
    {
        var curtain = SA.m_ChangeViewLoadingCtrl;
        if (curtain.IsOpen())
            curtain.CloseRq(null);
        else
            curtain.OpenRq(null);
    }

    /// <summary>The same with the server's comics.</summary>
    [GalleryScene]
    static void Comics()
    {
        // The id is the position in the array that GetFiles returns, an order the platform does
        // not guarantee. A missing folder throws here, before the Director exists.
        var pictures = Directory.GetFiles(Path.Combine(Resources.Folder, "server", "images", "loading"))
            .Select(static (file, index) => new WebAssetImageVO { id = index, image_url = "loading/" + Path.GetFileName(file) });
        var comics = SA.m_ChangeViewLoadingCtrl.ComicImageCtrl;
        comics.SetComicImageInfoList([.. pictures]);
        comics.IsShowComicImage = true;
        var stage = Begin();
        // Polls on each update until the initialisation reports that it is done. Step stays null
        // until then, so the curtain can't open before the comics have been refreshed.
        stage.Frame = () =>
        {
            // It tells where the pictures are.
            if (!OutGameUtility.ChangeGlimmetInitialized())
                return;
            // Taking itself out makes the rest run once; the running call is not disturbed,
            // because the delegate has already been fetched.
            stage.Frame = null;
            SA.m_ChangeViewLoadingCtrl.UpdateComicImageForLocalCache();
            stage.Step = Change;
        };
    }

    /// <summary>The gauge of a battle, and its leader on the way.</summary>
    [GalleryScene]
    static void BattleLoads()
    {
        ExcelMasterUtil.mfLoadInternalAll();
        SVO.battle_party = new() { leader_chara_id = "c01001" };
        var rate = 0f;
        var stage = Begin();
        stage.Step = static () =>
        {
            // A screen that is not closed yet is left alone, and the next step asks again.
            if (!SA.m_TipLoadingCtrl.IsClose())
                return;
            SA.m_TipLoadingCtrl.LoadingCharacter.LoadingChara();
            SA.m_TipLoadingCtrl.OpenRq(true);
            SA.m_TipLoadingCtrl.LoadingUIClose();
        };
        // Grows by 0.004 on each update, not by time, so the gauge is full after about 250
        // updates; Math.Min then holds it at 1.
        stage.Frame = () => SA.m_TipLoadingCtrl.LoadingCharacter.NextPosition(rate = Math.Min(1f, rate + 0.004f));
    }

    /// <summary>Start with --installed, or the faces come late.</summary>
    [GalleryScene]
    static void CompanyLoads() => Build.Canvas().Add<WithTables>().Ready = static () =>
    {
        ExcelMasterUtil.mfLoadInternalAll();
        SVO.battle_coop_party = new()
        {
            sub_players =
            [
                new()
                {
                    user_name = "とこしえのともしびのたびびと", user_rank = 999,
                    user_profile = "ゆっくり歩いています。見かけたら、声をかけてくださいね。灯りをわけます。", chara = new() { chara_id = "c01001" }
                },
                new() { user_name = "ハル", user_rank = 3, user_profile = "よろしく！", chara = new() { chara_id = "c00130" } },
            ],
        };
        // Begin is called inside Ready, so no step can run before the tables and the party are
        // set.
        Begin().Step = static () =>
        {
            if (SA.m_TipLoadingCtrl.IsClose())
                SA.m_TipLoadingCtrl.OpenRqCoopBattle();
        };
    };

    [GalleryScene]
    static void ServerIsAsked() => Begin().Step = static () => SA.m_APILoadingCtrl.OpenRq();

    static Director Begin()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        return canvas.Add<Director>();
    }

    sealed class Director : Component
    {
        const float Seconds = 3f;
        float left;
        public Action? Step, Frame;

        protected override void Update()
        {
            Frame?.Invoke();
            // The countdown starts at 0, so the first update already takes a step. It is then set
            // to 3 and not added to: with 0.01 left and a delta of 0.05 it falls to -0.04 and
            // restarts at exactly 3.
            if ((left -= Clock.Delta) > 0f)
                return;
            left = Seconds;
            Step?.Invoke();
        }
    }
}
