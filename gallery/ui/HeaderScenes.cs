/*
 * Shows the header, with or without the menu, for an account that has nearly everything and for
 * one that has just begun. Show starts the loading of the text table and leaves the rest to an
 * Opener, which asks in each frame whether the table is there. Then it writes the chosen account
 * into the static fields of SVO and only after that sets up and opens the header and menu of SA.
 * Those fields stay set after the scene, as nothing here puts them back.
 */
namespace Tomoshibi.Gallery;

/// <summary>Header and menu over accounts at both ends.</summary>
static class HeaderScenes
{
    [GalleryScene]
    static void HeaderFull() => Show(true, menu: false);

    [GalleryScene]
    static void HeaderEmpty() => Show(false, menu: false);

    [GalleryScene]
    static void MenuFull() => Show(true, menu: true);

    [GalleryScene]
    static void MenuEmpty() => Show(false, menu: true);

    static void Show(bool isFull, bool menu)
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        text_mast_Proxy.mfLoadAsync();
        canvas.Add<Opener>().Ready = () =>
        {
            // The account and its lists are filled before Init and OpenRq, so that the header and
            // menu never start from the data of another scene.
            var player = SVO.user_data = isFull ? Full() : Empty();
            SVO.complete_request_no = isFull ? [1, 2, 3] : [];
            SVO.m_ShopBannerList = isFull ? [new(1, 1, "灯油のとくべつ市、ひらいています", "", 0)] : [];
            SVO.chara_list = new() { chara = isFull
                ? [new() { soulSheet = [new() { sheet_type = SoulSheetVO.SPECIAL_SHEET_TYPE, soul_release = [new()] }] }]
                : [] };
            SA.m_HeaderCtrl.Init(isActiveSQObject: true, isActiveGoldButton: true);
            SA.m_HeaderCtrl.SetTitleName(isFull ? "仲間の技と装具をととのえる" : "隊を組む", false);
            SA.m_HeaderCtrl.OpenRq();
            SA.m_CommonMenuCtrl.Init();
            if (menu)
                SA.m_CommonMenuCtrl.OpenRq();
        };
    }

    /// <summary>
    /// The numbers are large to strain the width of the fields. The experience of 1900 lies nine
    /// tenths of the way from 1000 to 2000 in its table.
    /// </summary>
    static UserDataVO Full() => new()
    {
        user_name = "とこしえのともしびのたびびと", rank = 9999, exp = 1900, exp_table = [1000, 2000],
        gold_coin = 1_000_000, silver_coin = 999_999, copper_coin = 5_000_000_000,
        quest_key = new(1299, 999, 180, 0),
    };

    /// <summary>
    /// The last number of the key is a moment in Unix milliseconds, 123 seconds after this method
    /// runs. It is worked out afresh for each scene, so the time left starts near two minutes.
    /// </summary>
    static UserDataVO Empty() =>
        new() { user_name = "あ", rank = 1, exp_table = [0, 100], quest_key = new(0, 20, 180, Clock.UtcNow.AddSeconds(123).ToUnixTimeMilliseconds()) };

    sealed class Opener : Component
    {
        public Action? Ready;

        protected override void Update()
        {
            // Waits for both the callback and the table. Ready is emptied after its call, so it
            // runs one time and the later frames return here.
            if (Ready is null || !text_mast_Proxy.mfIsLoadFinish())
                return;
            Ready();
            Ready = null;
        }
    }
}
