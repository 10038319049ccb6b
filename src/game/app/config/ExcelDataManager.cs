namespace Brinefang;

/// <summary>The tables made from spreadsheets.</summary>
public partial class ExcelDataManager
{
    public static void readAllData() => ActivityBase.readAllData();
}
