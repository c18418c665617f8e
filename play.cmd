@echo off
cd /d "%~dp0"
if "%~1"=="--help" type app\help.txt & exit /b
if not exist artifacts\bin\app\release\Tomoshibi.dll echo The game is built before its first start. This takes up to two minutes.
dotnet build app -c Release -v quiet -nologo -graph || exit /b 1
dotnet exec artifacts\bin\app\release\Tomoshibi.dll %*
