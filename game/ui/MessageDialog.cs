using System.Globalization;

namespace Tomoshibi;

/// <summary>How a scene asks or tells something in the shared dialog. Buttons are named by the keys of their texts.</summary>
static class MessageDialog
{
    public readonly record struct Choice([TextKey(From = TextSource.Either)] string Key, Action Chosen);

    /// <summary>A text that is there before anything has been downloaded.</summary>
    public static string Text([TextKey(From = TextSource.BuiltIn)] string key) => internal_text_mast_Proxy.Get_string(key);
    /// <summary>With the values in its gaps.</summary>
    public static string Text([TextKey(From = TextSource.BuiltIn)] string key, params object?[] values) =>
        string.Format(CultureInfo.InvariantCulture, Text(key), values);

    /// <summary>Null hides a button; the title may be empty.</summary>
    public static void Open(int type, string title, string message, Choice? left = null,
        Choice? center = null, Choice? right = null, bool isOpenedByUser = false)
    {
        SA.m_CommonDialogCtrl.OpenRq(type, title, message,
            left.HasValue, Label(left), left?.Chosen, center.HasValue, Label(center), center?.Chosen, right.HasValue, Label(right), right?.Chosen,
            isOpenedByUser, true);
        if (left.HasValue)
            SA.m_CommonDialogCtrl.SetLeftButtonImage(CommonDialogCtrl.BUTTON_TYPE_WHITE);
    }

    /// <summary>Where "yes" on the right can't be taken back: the safe answer is the large button.</summary>
    public static void PreferNo()
    {
        var dialog = SA.m_CommonDialogCtrl;
        dialog.SetRightButtonImage(CommonDialogCtrl.BUTTON_TYPE_RED);
        dialog.SetLeftButtonImage(CommonDialogCtrl.BUTTON_TYPE_WHITE);
        dialog.SetLeftButtonSize(CommonDialogCtrl.BUTTON_SIZE_LARGE);
        dialog.SetRightButtonSize(CommonDialogCtrl.BUTTON_SIZE_SMALL);
        dialog.SetLeftButtonTextSize(CommonDialogCtrl.BUTTON_FONT_SIZE_LARGE);
        dialog.EnableMessageRichText(true);
    }

    /// <summary>Closes the dialog, sounds, then goes on.</summary>
    public static Choice Closing([TextKey(From = TextSource.Either)] string key, int sound, Action? then = null) => new(key, () =>
    {
        SA.m_CommonDialogCtrl.CloseRq();
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
        then?.Invoke();
    });

    static string Label(Choice? choice) => choice is { } shown ? ScreenTexts.Find(shown.Key) : "";
}
