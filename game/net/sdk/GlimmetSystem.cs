/*
 * Starts, pauses and ends the platform's library through Library, which has to be set before the
 * calls that use it. Initialize also names the receiver of reports and gives GlimmetAPICallContext
 * the method that cancels a call. Finish closes the library first and the call contexts after it.
 */
namespace Tomoshibi;

/// <summary>The platform's library as a whole.</summary>
public static class GlimmetSystem
{
    const string sdkType = "tomoshibi-desktop";
    const string sdkVersionNumber = "1.88.1";
    const string sdkBuildId = "5e0c5b7a61f8d94c2a7be3f05d8a4c6917b3e2f0";

    public enum ServerMode { SANDBOX, PRODUCTION }

    public enum PaymentType { MIXED, V1, V2 }

    /// <summary>Set once by the program, before the first scene.</summary>
    public static IGlimmetLibrary Library { get; set; } = null!;

    public static bool Initialize(ServerMode serverMode, string gameId, string commonKey, PaymentType paymentType = PaymentType.V1)
    {
        // On false nothing more is set up: no receiver is named and the contexts get no way to
        // cancel.
        if (!Library.Initialize(sdkType, sdkVersionNumber, (int)serverMode, gameId, commonKey, (int)paymentType))
            return false;
        Library.SetCallbackReceiverName(GlimmetCallbackRegistry.ReceiverObjectName);
        GlimmetAPICallContext.Initialize(CancelAPICall);
        return true;
    }

    public static void Finish()
    {
        Library.Finish();
        GlimmetAPICallContext.Finish();
    }

    public static void Pause() => Library.Pause();
    public static void Resume() => Library.Resume();
    public static void SetActiveGameId(string gameId) => Library.SetActiveGameId(gameId);
    public static string GetConnectingGameId() => Library.GetConnectingGameId();
    public static string GetSDKVersionNumber() => sdkVersionNumber;
    public static string GetBuildId() => sdkBuildId;

    public static bool CancelAPICall(int callId)
    {
        // Ids of 0 and below are refused before the library is asked; from 1 up the result is
        // true, since the library's own method returns nothing.
        if (callId < 1)
            return false;
        Library.CancelAPICall(callId);
        GlimmetAPIBase.RemoveCallbackByCallId(callId);
        return true;
    }
}
