namespace Brinefang;

public partial class DeactivateForController : Component;
