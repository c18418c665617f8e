/*
 * Opens the name dialog once the text and constant tables have loaded. UserName starts both loads
 * and leaves the opening to Opener, which asks each frame whether they are done.
 */
namespace Tomoshibi.Gallery;

static class BootScenes
{
    /// <summary>The first question to a new player; the answer is asked for again.</summary>
    [GalleryScene]
    static void UserName()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var label = Build.Label(canvas, "", 0, -320, 26);
        text_mast_Proxy.mfLoadAsync();
        game_const_mast_Proxy.mfLoadAsync();
        canvas.Add<Opener>().Ready = () =>
        {
            var dialog = Build.Copy<InputUserNameDialogCtrl>("boot/input_user_name", canvas);
            // The callback copies the entered name into the label below.
            dialog.Init(() => label.Value = dialog.GetInputtedUserName());
            dialog.OpenRq();
        };
    }

    sealed class Opener : Component
    {
        public Action? Ready;

        protected override void Update()
        {
            if (Ready is null || !text_mast_Proxy.mfIsLoadFinish() || !game_const_mast_Proxy.mfIsLoadFinish())
                return;
            Ready();
            // Cleared after the call, so that the dialog is made only once.
            Ready = null;
        }
    }
}
