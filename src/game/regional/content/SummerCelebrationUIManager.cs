/*
 * Keeps a singleton whose update method is empty and changes nothing.
 */
namespace Brinefang;

[Pending("the summer event never takes place")]
public class SummerCelebrationUIManager : RixMonoSingleton<SummerCelebrationUIManager>
{
    public void upDateFun() { }
}
