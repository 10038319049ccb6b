namespace Brinefang;

public partial class SocialFeatures;
