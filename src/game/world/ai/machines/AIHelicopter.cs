namespace Brinefang;

[Pending("no helicopter flies yet")]
public partial class AIHelicopter : AI;
