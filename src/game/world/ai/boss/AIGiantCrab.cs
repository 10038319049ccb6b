namespace Brinefang;

[Pending("the boss of the crab caves; its walk and its clips are ready")]
public class AIGiantCrab : AI;
