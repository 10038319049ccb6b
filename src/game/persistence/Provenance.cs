namespace Brinefang;

/// <summary>Where a save comes from and which accounts belong to it; written into it and read back.</summary>
public static class Provenance
{
    sealed class Values
    {
        public string creationBy = "unknown", creationDate = "unknown", creationVersion = "unknown", savedBy = "Android";
        public string clonedDate = "NotCloned", clonedVersion = "NotCloned", cloudClonedDate = "never";
        public bool cloudCheckDone, cloudCloned, googlePlayLinked, facebookLinked, appleLinked;
    }

    static readonly PerSession<Values> values = new(() => new Values());

    public static ref string mPersistenceCreationBy => ref values.Value.creationBy;
    public static ref string mPersistenceCreationDate => ref values.Value.creationDate;
    public static ref string mPersistenceCreationVersion => ref values.Value.creationVersion;
    public static ref string mPersistenceSavedBy => ref values.Value.savedBy;

    // Filled by builds that copied saves between accounts; kept for them
    public static ref string mPersistenceClonedDate => ref values.Value.clonedDate;
    public static ref string mPersistenceClonedVersion => ref values.Value.clonedVersion;
    public static ref string mAndroidGOcloudClonedDate => ref values.Value.cloudClonedDate;
    public static ref bool mAndroidGOcloudCheckDone => ref values.Value.cloudCheckDone;
    public static ref bool mAndroidGOcloudCloned => ref values.Value.cloudCloned;
    public static ref bool mSocialPlatform_GooglePlay_linked => ref values.Value.googlePlayLinked;
    public static ref bool mSocialPlatform_Facebook_linked => ref values.Value.facebookLinked;
    public static ref bool mSocialPlatform_AppleSignIn_linked => ref values.Value.appleLinked;
}
