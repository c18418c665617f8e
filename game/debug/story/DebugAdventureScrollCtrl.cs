/*
 * Shows folders, groups or stories as named buttons. A row with its own callback runs that on a
 * tap; one without starts the story of its name through scriptViewer.
 */
namespace Tomoshibi;

/// <summary>Folders or files of stories.</summary>
public sealed class DebugAdventureScrollCtrl : DebugPicker<ScriptViewer.ScrollbaseData>
{
    public ScriptViewer? scriptViewer { get; set; }

    /// <summary>
    /// Shows a copy, so the caller can clear or refill its list without changing these rows.
    /// </summary>
    public void InfinitescrollUpdate(List<ScriptViewer.ScrollbaseData> entries) => ShowRows([.. entries]);

    protected override void Fill(Node item, ScriptViewer.ScrollbaseData row)
    {
        item.Name = row.Name;
        item.GetInChildren<Text>()!.Value = row.Name;
        item.Get<ButtonCtrl>()!.SetOnPointerClickCallback(row.CallbackProcess ?? (() => scriptViewer.Alive()?.OnClickScriptStartButton(row.Name)));
    }
}
