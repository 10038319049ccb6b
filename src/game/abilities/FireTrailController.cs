namespace Brinefang;

[Pending("gadgets and powers of sharks are still to be built")]
public class FireTrailController : Component;
