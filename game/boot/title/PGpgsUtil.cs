namespace Tomoshibi;

/// <summary>Signs the player in to the device's game services, one request at a time. Who refuses once is not asked at every start.</summary>
public static class PGpgsUtil
{
    static bool m_isGmsActivate;
    static bool m_isBusy;
    static bool m_isAuthenticated;

    public static bool IsBusy() => m_isBusy;
    public static void SetBusy(bool isBusy) => m_isBusy = isBusy;
    public static bool IsAuthenticated() => m_isAuthenticated;
    public static bool IsAutologinSkip() => PlayerPrefsEx.GetInt(OutGameConst.key_GpgsIsAutologinSkip, 0) != 0;

    public static void SetAutologinSkip(bool isSkip)
    {
        PlayerPrefsEx.SetInt(OutGameConst.key_GpgsIsAutologinSkip, isSkip ? 1 : 0);
        PlayerPrefsEx.Save();
    }

    public static void ActivateGpgs()
    {
        if (m_isGmsActivate)
            return;
        GameServices.Activate();
        m_isGmsActivate = true;
    }

    /// <summary>True when the player is signed in or a sign-in has begun: wait while busy, then ask <see cref="IsAuthenticated"/>.</summary>
    public static bool SignInGpgs()
    {
        if (m_isBusy || !m_isGmsActivate)
            return false;
        if (GameServices.IsSignedIn)
            return true;
        m_isBusy = true;
        GameServices.SignIn(success =>
        {
            m_isAuthenticated = success;
            SetAutologinSkip(!success);
            m_isBusy = false;
        });
        return true;
    }

    public static bool IsReady() => !m_isBusy && SignInGpgs();

    public static bool ShowAchievementsUI()
    {
        if (!IsReady())
            return false;
        GameServices.ShowAchievements();
        return true;
    }

    public static bool UnlockAchievement(string achievementID, Action<bool>? callback = null)
    {
        if (!IsReady())
            return false;
        m_isBusy = true;
        GameServices.Unlock(achievementID, success =>
        {
            m_isBusy = false;
            callback?.Invoke(success);
        });
        return true;
    }
}
