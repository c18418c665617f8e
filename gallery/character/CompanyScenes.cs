/*
 * Shows the first twelve characters of the table in groups of four, round and round. Introduction
 * loads the tables, then fills the places one by one through Show, waits, and destroys the views
 * before the next group. Show passes each character on through the shared SVO.on_view_chara.
 */
using System.Collections;

namespace Tomoshibi.Gallery;

static class CompanyScenes
{
    /// <summary>All twelve as the menus show them, four at a time. Start with --installed, or it fetches them first.</summary>
    [GalleryScene]
    static void Company()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        canvas.Add<Introduction>();
    }

    sealed class Introduction : Component
    {
        const int Places = 4;
        const float Seconds = 4f;

        protected override void Start() => StartRoutine(Run());

        IEnumerator Run()
        {
            yield return LoaderScenes.LoadTables();

            for (var next = 0; ; next += Places)
            {
                // The remainder leads back to the start: after rows 8 to 11, next is 12 and row 0
                // follows.
                for (var i = 0; i < Places; i++)
                    yield return Show(chara_mast_Proxy.Asset!.elements[(next + i) % 12].chara_id, i);
                yield return Wait.Seconds(Seconds);
                foreach (var view in Node.GetAll<EmoteRenderImageCtrl>())
                    Destroy(view.Node);
            }
        }

        /// <summary>Places, areas and feelings are those of the viewed character, so they come one after another.</summary>
        IEnumerator Show(string id, int place)
        {
            // Places 0 to 3 get the trust states 1, 2, 3 and 1.
            SVO.on_view_chara = new() { chara_id = id, trust_state = 1 + place % 3 };
            // costume_id may name several costumes separated by commas; the first is worn.
            SVO.on_view_chara.costume_id = chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id)!.costume_id.Split(',')[0];
            SVO.on_view_chara.GetClientMaster();
            var view = Build.Copy<EmoteRenderImageCtrl>("common/illustration_view", Node);
            var person = view.GetInChildren<EmoteCtrl>()!;
            person.Init(false);
            view.Init();
            view.SetScale(OutGameConst.MypageEmoteScale * 0.8f);
            view.SetPositionRaw(new(-480 + place * 320, -300, 0));
            person.LoadPSB(null, null);
            // The next character would replace on_view_chara, so Show does not return before this
            // one's file is loaded.
            while (!person.IsLoadedFile())
                yield return null;
            person.PlayDefaultAnimation();
            view.OpenRq();
            person.PlayTalkAnimation(5f, 0.15f);
        }
    }
}
