namespace Brinefang;

[Pending("the summer event never takes place")]
public partial class SummerCelebrationUIManager : RixMonoSingleton<SummerCelebrationUIManager>
{
    public void upDateFun() { }
}
