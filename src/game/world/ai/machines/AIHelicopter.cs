namespace Brinefang;

[Pending("no helicopter flies yet")]
public class AIHelicopter : AI;
