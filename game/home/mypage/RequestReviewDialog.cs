namespace Tomoshibi;

/// <summary>Some stores let a game ask for a review; a desktop has none.</summary>
public static class RequestReviewDialog
{
    public static void OpenRequestReviewDialog(string storeUrl, string title, string message, string reviewButtonTitle, string cancelButtonTitle) { }
}
