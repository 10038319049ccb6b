namespace Brinefang;

/// <summary>Where a save comes from and which accounts belong to it; written into it and read back.</summary>
public static partial class Provenance
{
    [PerSession("unknown")] public static partial ref string mPersistenceCreationBy { get; }
    [PerSession("unknown")] public static partial ref string mPersistenceCreationDate { get; }
    [PerSession("unknown")] public static partial ref string mPersistenceCreationVersion { get; }
    [PerSession("Android")] public static partial ref string mPersistenceSavedBy { get; }

    // Filled by builds that copied saves between accounts; kept for them
    [PerSession("NotCloned")] public static partial ref string mPersistenceClonedDate { get; }
    [PerSession("NotCloned")] public static partial ref string mPersistenceClonedVersion { get; }
    [PerSession("never")] public static partial ref string mAndroidGOcloudClonedDate { get; }
    [PerSession] public static partial ref bool mAndroidGOcloudCheckDone { get; }
    [PerSession] public static partial ref bool mAndroidGOcloudCloned { get; }
    [PerSession] public static partial ref bool mSocialPlatform_GooglePlay_linked { get; }
    [PerSession] public static partial ref bool mSocialPlatform_Facebook_linked { get; }
    [PerSession] public static partial ref bool mSocialPlatform_AppleSignIn_linked { get; }
}
