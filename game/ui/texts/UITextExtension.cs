/*
 * Switches the text's whole node, not just the text component.
 */
namespace Tomoshibi;

public static class UITextExtension
{
    public static void SetActive(this Text text, bool isActive) => text.Node.Active = isActive;
}
