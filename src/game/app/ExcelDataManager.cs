namespace Brinefang;

public partial class ExcelDataManager;
